/*
 * Hands the values of tower perks over to the battle. Each rune with an effect holds its values in
 * public fields, and its Init assigns them to the shared Bonus record, some as they are and some
 * with 1 added. Nothing is merged with what the record held before, so a field left unset also
 * overwrites. When adding a value, check which of the two scales its target uses.
 */
namespace kwb.RuneSystem;

// The perks of tower items. Each writes its values into the battle's bonus record, which says what they mean; the last
// rune attached wins. A value that is written "+ 1" is given here as the share above the normal amount.

public sealed class BuildingArrowRune : BuildingRune
{
    public float time_rate = 0.04f,
        cast_time = 4;

    protected override void Init()
    {
        // On anything but a tower, or with no building at all, the record stays untouched. The
        // tuple pairs by position: with the defaults, POISON_ARROW_CASTER gets 4 and
        // POISON_ARROW_INTERVAL gets 0.04.
        if (buildingBase is BuildingTower)
            (Bonus.POISON_ARROW, Bonus.POISON_ARROW_CASTER, Bonus.POISON_ARROW_INTERVAL) = (1, cast_time, time_rate);
    }
}

public sealed class RocketTowerBuildingRune : BuildingRune
{
    public float ReduceEnemyDamage_Value,
        ReduceEnemyDamage_Timer = 4,
        SlowEnemy;
    /// <summary>
    /// Has no initial value, yet Init assigns it regardless, so a rune that leaves it unset puts
    /// the type's default in place of an earlier rune's value.
    /// </summary>
    public MegaRocketModify RocketModify;

    protected override void Init()
    {
        Bonus.ROCKET_TOWER_ReduceEnemyDamage_Value = ReduceEnemyDamage_Value;
        Bonus.ROCKET_TOWER_ReduceEnemyDamage_Timer = ReduceEnemyDamage_Timer;
        Bonus.ROCKET_TOWER_SlowEnemy_Value = SlowEnemy;
        Bonus.RocketModify = RocketModify;
    }
}

public sealed class EmpTowerBuildingRune : BuildingRune
{
    public EMPTowerBonus bonus = new();

    /// <summary>
    /// The bonus is assigned as a whole, so values from an earlier rune's bonus are not kept.
    /// </summary>
    protected override void Init() => Bonus.EMP_Tower_Bonus = bonus;
}

public sealed class FlyingFortressBuildingRunee : BuildingRune
{
    public float Power_Surge_range_multiply,
        Power_Surge_stun_multiply;
    public int FLYING_FORTRESS_Explosion_Spawn_Count;
    public float FLYING_FORTRESS_Explosion_DelayTime,
        FLYING_FORTRESS_Explosion_Size,
        FLYING_FORTRESS_Explosion_Damage;

    protected override void Init()
    {
        // Range, stun and the explosion damage are shares: 0.2 is written as 1.2. Count, delay and
        // size are copied unchanged.
        Bonus.Power_Surge_range_multiply = Power_Surge_range_multiply + 1;
        Bonus.Power_Surge_stun_multiply = Power_Surge_stun_multiply + 1;
        Bonus.FLYING_FORTRESS_Explosion_Spawn_Count = FLYING_FORTRESS_Explosion_Spawn_Count;
        Bonus.FLYING_FORTRESS_Explosion_DelayTime = FLYING_FORTRESS_Explosion_DelayTime;
        Bonus.FLYING_FORTRESS_Explosion_Size = FLYING_FORTRESS_Explosion_Size;
        Bonus.FLYING_FORTRESS_Explosion_Damage = FLYING_FORTRESS_Explosion_Damage + 1;
    }
}

public sealed class NanoShieldBuildingRune : BuildingRune
{
    public float nano_shield_damage_buff,
        SHIELD_TOWER_OnBreak_Explosion_AOE,
        SHIELD_TOWER_OnBreak_Explosion_Damage,
        SHIELD_TOWER_Last_Resort;

    protected override void Init()
    {
        Bonus.SHIELD_TOWER_Damage_Bonus = nano_shield_damage_buff;
        Bonus.SHIELD_TOWER_OnBreak_Explosion_AOE = SHIELD_TOWER_OnBreak_Explosion_AOE;
        // The break damage is the one share here: 0.5 becomes 1.5, while the damage buff above
        // goes over as it is.
        Bonus.SHIELD_TOWER_OnBreak_Explosion_Damage = SHIELD_TOWER_OnBreak_Explosion_Damage + 1;
        Bonus.SHIELD_TOWER_Last_Resort = SHIELD_TOWER_Last_Resort;
    }
}

public sealed class NuclearTowerBuildingRune : BuildingRune
{
    /// <summary>
    /// Size and damage start at 1 and Init adds 1, so a rune that leaves them unset writes 2, and
    /// an explicit 0 writes 1.
    /// </summary>
    public float NUCLEAR_TOWER_Radian_Timer,
        NUCLEAR_TOWER_Radian_Size = 1,
        NUCLEAR_TOWER_Radian_Damage = 1;

    protected override void Init()
    {
        Bonus.NUCLEAR_TOWER_Radian_Timer = NUCLEAR_TOWER_Radian_Timer;
        Bonus.NUCLEAR_TOWER_Radian_Size = NUCLEAR_TOWER_Radian_Size + 1;
        Bonus.NUCLEAR_TOWER_Radian_Damage = NUCLEAR_TOWER_Radian_Damage + 1;
    }
}

public sealed class PlasmaTowerRune : BuildingRune
{
    public float PLASMA_TOWER_Increase_Damage_Timer = 2,
        PLASMA_TOWER_Increase_Damage_Percent = 0.02f,
        PLASMA_TOWER_Increase_Damage_Max = 0.2f,
        PLASMA_TOWER_SecondDamage;

    protected override void Init()
    {
        Bonus.PLASMA_TOWER_Increase_Damage_Timer = PLASMA_TOWER_Increase_Damage_Timer;
        Bonus.PLASMA_TOWER_Increase_Damage_Percent = PLASMA_TOWER_Increase_Damage_Percent;
        // The maximum and the step end up on different scales: the default 0.2 is written as 1.2,
        // while the step of 0.02 stays 0.02.
        Bonus.PLASMA_TOWER_Increase_Damage_Max = PLASMA_TOWER_Increase_Damage_Max + 1;
        Bonus.PLASMA_TOWER_SecondDamage = PLASMA_TOWER_SecondDamage;
    }
}

public sealed class SpikeTowerBuildingRune : BuildingRune
{
    public float SPIKE_TOWER_Stun_Rate,
        SPIKE_TOWER_Stun_Timer;

    protected override void Init() =>
        (Bonus.SPIKE_TOWER_Stun_Rate, Bonus.SPIKE_TOWER_Stun_Timer) = (SPIKE_TOWER_Stun_Rate, SPIKE_TOWER_Stun_Timer);
}

/// <summary>A perk without an effect of its own.</summary>
public sealed class ShieldTowerBuildingRune : BuildingRune;
