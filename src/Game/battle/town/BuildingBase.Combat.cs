namespace KWB.Building;

// The building as a unit of the night.
public abstract partial class BuildingBase
{
    /// <summary>Today's last stand is still to be had.</summary>
    private bool accept_invisible = true;
    private Exposure exposure;

    /// <summary>The share of the player's building items' hit points that this level has; never 0, which would be death.</summary>
    public virtual int GetMaxBuildingHP() =>
        WholeHP(
            CurrentData.buildingHP
                * LevelManager.Current.mainBuilding.GetBaseHP()
                * buildingStats.Factor(BuildingStatType.MaxHP)
                * Town.Bonus.MainBase_Building_Max_HP
                * Town.Game.BonusHPEachWaveClear
        );

    public virtual void RestoreHP()
    {
        health.HP = health.maxHP;
        health.Announce();
        accept_invisible = true;
        UpdateProjectileCollider(current_buildding_level > 0);
    }

    /// <summary>Takes up whatever has changed the numbers that it was built with.</summary>
    public virtual void Refresh() => UpgradeMaxHP();

    public virtual void UpgradeMaxHP()
    {
        if (current_buildding_level > 0)
            health.maxHP = GetMaxBuildingHP();
    }

    public virtual void RegenHP(float regenRate)
    {
        if (!health.isDead)
            Town.Regenerate(health, regenRate);
    }

    /// <summary>Whether shots and walkers meet the building.</summary>
    public virtual void UpdateProjectileCollider(bool isEnable)
    {
        foreach (var component in Node.Components)
        {
            if (component is Collider or NavObstacle)
                component.Enabled = isEnable;
        }
    }

    public virtual void OnHurt(IAI? sender) => RaidSign.Report(Position, sender);

    /// <summary>An enemy has landed a contact hit.</summary>
    public virtual void OnHurtByCollistion(AIComponent ai) { }

    /// <summary>It was rebuilt during the night.</summary>
    public virtual void OnRevive() { }

    /// <summary>Called on every slow tick of the night.</summary>
    public virtual void DrawEnemies() { }

    // Houses, the research center and walls answer as the main base does.
    public virtual AI_TYPE GetAIType() => AI_TYPE.MainBase;

    public Health GetHealth() => health;

    public int GetOwnerLevel() => current_buildding_level;

    public float GetArmor() => buildingStats[BuildingStatType.Armor].ModifyMultiplier(CurrentData.buildingArmor);

    public float GetCritDamageMultiple() => buildingStats[BuildingStatType.CritDamage].Modify(0);

    public virtual AI_WEAKNESS_TYPE GetAIWeaknessType() => AI_WEAKNESS_TYPE.NONE;

    public AI_WEAKNESS_ROLE GetAIWeaknessRole() => ai_weakness_role;

    public virtual float GetOwnerBaseDamage() => 1;

    public virtual float ModifyAttackRange(float base_value) => base_value;

    public virtual int ModifyNumberOfProjectiles(int base_value) =>
        (base_value + Town.Game.numberProjectileForAllUnits) * (Town.Game.x2ProjectileOnTower ? 2 : 1);

    /// <summary>A building under repair hits harder.</summary>
    public virtual float ModifySendDamage(float base_value) =>
        base_value + base_value * (HelpingEngineer()?.abilityValue ?? 0) / 100;

    public float ModifyReciveDamage(float base_value)
    {
        var damage = base_value * buildingStats.Factor(BuildingStatType.ReduceDamage);
        return damage - damage * (HelpingEngineer()?.numberAffective ?? 0) / 100;
    }

    public float ModifyReciveDamageBySender(float base_value, IAI _sender) =>
        base_value * EnemyWeaknessSystem.ShareInstance.DamageFactor(_sender, this);

    public float ModifyBulletReciveDamage(float base_value) => base_value * exposure.Factor;

    public float ModifyCollisionReciveDamage(float base_value) => base_value * exposure.Factor;

    public void ApplyIncreaseReciveDamage(float percent, float timer, bool stack) => exposure.Set(percent, timer);

    public void AcceptInvisible(Action<bool> callback)
    {
        var survives =
            accept_invisible
            && Town.Bonus.building_invisible_timer > 0
            && Town.Bonus.list_accept_invisible.Contains(buildingType);
        if (survives)
        {
            accept_invisible = false;
            Town.MakeLastStand(health, Town.Bonus.building_invisible_timer);
        }
        callback(survives);
    }

    protected static int WholeHP(float hp) => Math.Max(1, Maths.Round(hp));

    /// <summary>The engineer side-kick, while it is working on this building.</summary>
    private SideKickEngineer? HelpingEngineer() =>
        SideKicksFinder.TryGetSidekick(SideKickId.Engineer, out var sideKick)
        && sideKick is SideKickEngineer { isBonus: true } engineer
        && engineer.buildingBaseWasChoose == this
        && Position.SquaredDistanceTo(engineer.Position) <= engineer.attackRange * engineer.attackRange
            ? engineer
            : null;
}
