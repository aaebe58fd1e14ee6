/*
 * Answers the summons' questions about this tower's damage, sizes, cool-downs and range, and
 * passes hits, kills and its death on to the visual on show. CurrentTower is null while no visual
 * is shown; those calls then do nothing, or leave the value as it was.
 */
namespace kwb;

// What the tower answers its summons, and what it does to the enemies around it.
public sealed partial class BuildingTower : IAI
{
    private EnemyLure Lure => field ??= new EnemyLure(this);

    public override AI_TYPE GetAIType() => AI_TYPE.Tower;

    public override AI_WEAKNESS_TYPE GetAIWeaknessType() => AI_WEAKNESS_TYPE.TOWER;

    public override float GetOwnerBaseDamage() => buildingStats.BaseDamage;

    /// <summary>
    /// The factors multiply and do not add up: with reinforcement at 1.15, the others at 1 and 100
    /// from the base method, the result is 115. A single factor of 0 cancels all damage.
    /// </summary>
    public override float ModifySendDamage(float base_value) =>
        Town.Bonus.all_tower_bonus_damage
        * base.ModifySendDamage(base_value)
        * Town.Bonus.ModifyAtkTowerByRangeWithPlayer(Position.X, Position.Y)
        * Town.Bonus.ModifyAtkTowerNearestWithPlayer(trackingID)
        * Town.Shield.DamageFactor
        * ModifyTimelyReinforcement;

    public float ModifyHitDamageOnEnemy(float base_value, AIComponent ai) =>
        CurrentTower?.ModifyHitDamage(this, base_value, ai) ?? base_value;

    public float ModifyProjectileSize(float base_value) =>
        base_value * buildingStats.Factor(BuildingStatType.SizeProjectile);

    public float ModifyAreaSize(float base_value) => base_value * buildingStats.Factor(BuildingStatType.AreaSize);

    public float ModifyGunCooldown(float base_value) => buildingStats.Cooldown(base_value, Position);

    public float ModifyAttackSkillCooldown(float base_value) => buildingStats.Cooldown(base_value, Position);

    /// <summary>
    /// The summons and the ring in the menu both get their range through here, so what the player
    /// sees matches the reach.
    /// </summary>
    public override float ModifyAttackRange(float base_value) =>
        Battlefield
            .Hero.stats[StatType.Tower_Range]
            .ModifyMultiplier(buildingStats.Factor(BuildingStatType.Range) * base_value);

    /// <summary>
    /// Only a nano shield tower scales the value; for other skills, or before one is chosen, it
    /// comes back unchanged.
    /// </summary>
    public float ModifySpecialValue(float base_value) =>
        currentSkill?.id == BuildingSkillId.NanoShieldTower
            ? base_value * buildingStats.Factor(BuildingStatType.Shield)
            : base_value;

    public void CheckCritDamage(float base_value, Action<bool, float> callback)
    {
        // A factor of 1 means no bonus, so only the part above it is the chance: 1.25 rolls
        // against 0.25.
        var isCritical = Chance.Roll(buildingStats.Factor(BuildingStatType.CritRate) - 1);
        callback(isCritical, isCritical ? base_value * buildingStats.Factor(BuildingStatType.CritDamage) : base_value);
    }

    public void OnHit(IAI victim) => CurrentTower?.OnHit(this, victim);

    public void OnKill(IAI victim) => CurrentTower?.OnKill(this, victim);

    public override void OnHurtByCollistion(AIComponent ai) => CurrentTower?.OnHurtByCollistion(this, ai);

    public void OnDeath(IAI? sender)
    {
        CurrentTower?.OnDeath(this, sender);
        EnableChillVFX(false);
        Lure.Release();
    }

    public float GetDrawRange() => CurrentData.draw_enemy_range;

    public bool IsDrawEnemyCondition(EnemyType type) => DrawsEnemiesOf(type);

    public override void DrawEnemies()
    {
        if (IsActive)
            Lure.Renew();
    }
}
