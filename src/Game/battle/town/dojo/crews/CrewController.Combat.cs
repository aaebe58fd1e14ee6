/*
 * Answers what the battle asks of a crew as a unit. Many answers come from dojoTower or are scaled
 * by its stats at the moment of the call, so a change to the dojo reaches its crews without being
 * copied to them. That needs dojoTower to be set, which recruiting does before the crew is shown.
 * The crew's own share is its position, its attack range and two temporary effects, the curse and
 * the exposure, which Enable clears for each new life.
 */
namespace kwb;

// The crew as a unit: its numbers are its dojo's.
public partial class CrewController
{
    /// <summary>The share by which an enemy's curse lengthens its cool-downs.</summary>
    [Transient]
    public float effectEnemy;

    /// <summary>
    /// Multiplies the damage that the crew receives, after the dojo's own changes to it.
    /// </summary>
    private Exposure exposure;

    protected BuildingStatsHolder Stats => dojoTower.buildingStats;

    /// <summary>The damage of one of its attacks.</summary>
    public float GetDamage() =>
        skillAttackingSummon is { } summon ? AttackSkillUtility.GetDamage(summon)
        : gun.gunData is not null ? GunUtility.GetDamage(gun)
        : 1;

    public void SlowAttack(float amount, float seconds)
    {
        // A curse in force is neither renewed nor strengthened, so only one timer runs and none
        // can cut short a later curse.
        if (effectEnemy > 0)
            return;
        effectEnemy = amount;
        this.StartDelayMethod(seconds, () => effectEnemy = 0);
    }

    /// <summary>Heals a share of its maximum, or the other share while it is at or below the check.</summary>
    public void GainCrewHpOnHit(float percentageHPGain, float hp_check, float percentageHPGain_with_hp_check)
    {
        // The first share is also the switch: at 0 or below nothing is healed, even when HP is
        // under the check.
        if (percentageHPGain > 0)
            Town.HealOnHit(health, percentageHPGain, hp_check, percentageHPGain_with_hp_check);
    }

    public AI_TYPE GetAIType() => AI_TYPE.Crew;

    public Health GetHealth() => health;

    public int GetOwnerLevel() => dojoTower.current_buildding_level;

    public float GetOwnerBaseDamage() => Stats.BaseDamage;

    public float GetCritDamageMultiple() => dojoTower.GetCritDamageMultiple();

    public AI_WEAKNESS_TYPE GetAIWeaknessType() => AI_WEAKNESS_TYPE.TROOP;

    public AI_WEAKNESS_ROLE GetAIWeaknessRole() => dojoTower.ai_weakness_role;

    public float GetAttackrange() => attackRange;

    public float GetDrawRange() => dojoTower.CurrentData.draw_enemy_range;

    public bool IsDrawEnemyCondition(EnemyType type) => dojoTower.DrawsEnemiesOf(type);

    public float GetArmor() => dojoTower.GetArmor();

    public float ModifyProjectileSize(float base_value) => base_value * Stats.Factor(BuildingStatType.SizeProjectile);

    /// <summary>
    /// Both bonuses are added, not multiplied: a base of 1 with bonuses of 1 and 2 gives 4.
    /// </summary>
    public int ModifyNumberOfProjectiles(int base_value) =>
        base_value + Town.Game.numberAddProjectileForCrew + Town.Game.numberProjectileForAllUnits;

    public float ModifyAreaSize(float base_value) => base_value * Stats.Factor(BuildingStatType.AreaSize);

    public float ModifySkillDuration(float base_value) => base_value * Stats.Factor(BuildingStatType.Duration);

    public float ModifyAttackRange(float base_value) => dojoTower.ModifyAttackRange(base_value);

    /// <summary>
    /// The curse works on the cool-down after the dojo's stats: with effectEnemy at 0.5, 2 seconds
    /// become 3.
    /// </summary>
    public float ModifyGunCooldown(float base_value) => Stats.Cooldown(base_value, Position) * (1 + effectEnemy);

    /// <summary>
    /// Shares the gun's rule, so the curse slows summons as well.
    /// </summary>
    public float ModifyAttackSkillCooldown(float base_value) => ModifyGunCooldown(base_value);

    /// <summary>
    /// The factors multiply, so each has to be 1 when it has nothing to add.
    /// </summary>
    public float ModifySendDamage(float base_value) =>
        base_value
        * Town.Bonus.all_crew_bonus_damage
        * Town.Bonus.ModifyAtkCrewByRangeWithPlayer(Position.X, Position.Y)
        * Town.Shield.DamageFactor
        * EngineerFactor();

    public float ModifyHitDamageOnEnemy(float base_value, AIComponent ai) => base_value * Stats.DamageFactorOn(ai);

    public virtual float ModifyReciveDamage(float base_value) =>
        dojoTower.ModifyReciveDamage(base_value) * exposure.Factor;

    public float ModifyReciveDamageBySender(float base_value, IAI _sender) =>
        base_value * EnemyWeaknessSystem.ShareInstance.DamageFactor(_sender, this);

    public void ApplyIncreaseReciveDamage(float percent, float timer, bool stack) => exposure.Set(percent, timer);

    /// <summary>
    /// Declines at once by answering false; a kind that can turn invisible overrides it.
    /// </summary>
    public virtual void AcceptInvisible(Action<bool> callback) => callback(false);

    public virtual void ProjectileImpactEnemyEvent(AIComponent target) { }

    /// <summary>
    /// An override must still reach OnDead, which queues the return and takes the crew off the
    /// field.
    /// </summary>
    public virtual void OnDeath(IAI? sender) => OnDead();

    public void PlayAnim(string _anim) => animator.Play(_anim);

    /// <summary>
    /// Being exactly at specRange still counts. subValue1 is a percentage, so 100 doubles the
    /// damage; without an engineer in reach the factor is 1.
    /// </summary>
    private float EngineerFactor() =>
        SideKicksFinder.TryGetSidekick(SideKickId.Engineer, out var engineer)
        && Position.DistanceTo(engineer.Position) <= engineer.specRange
            ? 1 + engineer.subValue1 / 100
            : 1;
}
