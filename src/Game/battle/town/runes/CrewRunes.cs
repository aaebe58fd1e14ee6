/*
 * Hands the values of crew perks over to the battle. Each rune with an effect keeps its values in
 * public fields, and its Init assigns them to the shared Bonus record. The runes do not call one
 * another and meet only in that record, where a value is replaced and not added up. Fields must be
 * filled before Init runs, since a number changed in the rune afterwards does not reach the
 * record.
 */
namespace kwb.RuneSystem;

// The perks of dojo items. Each writes its values into the battle's bonus record, which says what they mean; the last
// rune attached wins. A value that is written "+ 1" is given here as the share above the normal amount.

public sealed class MacheteCrewBuildingRune : BuildingRune
{
    /// <summary>
    /// The percent has no initial value, so a rune that sets nothing writes 0 for it and 0.5 for
    /// the timer.
    /// </summary>
    public float MACHETTE_CREW_Immortal_Percent,
        MACHETTE_CREW_Immortal_Timer = 0.5f;

    protected override void Init()
    {
        Bonus.MACHETTE_CREW_Immortal_Percent = MACHETTE_CREW_Immortal_Percent;
        Bonus.MACHETTE_CREW_Immortal_Timer = MACHETTE_CREW_Immortal_Timer;
    }
}

public sealed class CrossbowCrewBuildingRune : BuildingRune
{
    public float AutoKill_Percent;
    public List<EnemyType> accpet_type = [];
    public float Enemy_Recive_Damage_Percent,
        Enemy_Recive_Damage_Value,
        Enemy_Recive_Damage_Timer;

    protected override void Init()
    {
        Bonus.CROSSBOW_CREW_Impact_AutoKill_Percent = AutoKill_Percent;
        // Assigns the list itself, not a copy made here. An unset list is empty, not null.
        Bonus.CROSSBOW_CREW_Impact_AutoKill_Types = accpet_type;
        Bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Percent = Enemy_Recive_Damage_Percent;
        Bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Value = Enemy_Recive_Damage_Value;
        Bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Timer = Enemy_Recive_Damage_Timer;
    }
}

public sealed class ExplosiveBotRune : BuildingRune
{
    /// <summary>
    /// Speed and both area values start at 1 and Init adds nothing to them, so they are whole
    /// factors: 1.5 is written as 1.5, and a rune that leaves them unset writes 1.
    /// </summary>
    public float EXPLOSIVE_CREW_MoveSpeed = 1,
        EXPLOSIVE_CREW_Spawn_Percent,
        EXPLOSIVE_CREW_AOE_Min_Percent = 1,
        EXPLOSIVE_CREW_AOE_Max_Percent = 1;

    protected override void Init()
    {
        Bonus.EXPLOSIVE_CREW_MoveSpeed = EXPLOSIVE_CREW_MoveSpeed;
        Bonus.EXPLOSIVE_CREW_Spawn_Percent = EXPLOSIVE_CREW_Spawn_Percent;
        Bonus.EXPLOSIVE_CREW_AOE_Min_Percent = EXPLOSIVE_CREW_AOE_Min_Percent;
        Bonus.EXPLOSIVE_CREW_AOE_Max_Percent = EXPLOSIVE_CREW_AOE_Max_Percent;
    }
}

public sealed class FlameThrowerBuildingRune : BuildingRune
{
    public float FlameThrower_OnDeath_Molotov_AOE,
        FlameThrower_OnDeath_Molotov_Damage,
        FlameThrower_OnDeath_Molotov_Timer;

    protected override void Init()
    {
        Bonus.FlameThrower_OnDeath_Molotov_AOE = FlameThrower_OnDeath_Molotov_AOE;
        // Of the three only the damage is a share: 0.25 is written as 1.25, and an unset 0 as 1.
        Bonus.FlameThrower_OnDeath_Molotov_Damage = FlameThrower_OnDeath_Molotov_Damage + 1;
        Bonus.FlameThrower_OnDeath_Molotov_Timer = FlameThrower_OnDeath_Molotov_Timer;
    }
}

public sealed class FlameOnHit : BuildingRune
{
    public float chanceToHit,
        burntimer = 1,
        _mulltiplier;

    /// <summary>
    /// The tuple pairs by position, and its order is not that of the fields: the multiplier comes
    /// second and the burn time third. Move both sides together.
    /// </summary>
    protected override void Init() =>
        (Bonus.FlameThrower_ChanceToBurn, Bonus.FlameThrower_BurnMultiplierDamage, Bonus.FlameThrower_BurnTime) = (
            chanceToHit,
            _mulltiplier,
            burntimer
        );
}

public sealed class ForcefieldCrewBuildingRune : BuildingRune
{
    public float FORCEFIELD_CREW_OnKill_Explosion_Damage,
        FORCEFIELD_CREW_OnKill_Explosion_Size,
        FORCEFIELD_CREW_Protection_Value;

    protected override void Init()
    {
        // A share of 0.5 becomes 1.5. Size and protection are copied without the added 1, so unset
        // they write 0.
        Bonus.FORCEFIELD_CREW_OnKill_Explosion_Damage = FORCEFIELD_CREW_OnKill_Explosion_Damage + 1;
        Bonus.FORCEFIELD_CREW_OnKill_Explosion_Size = FORCEFIELD_CREW_OnKill_Explosion_Size;
        Bonus.FORCEFIELD_CREW_Protection_Value = FORCEFIELD_CREW_Protection_Value;
    }
}

public sealed class IceshatterCrewRune : BuildingRune
{
    public bool ICESHATTER_CREW_Accept_Elite,
        ICESHATTER_CREW_Accept_Slow_Boss;
    /// <summary>
    /// The received-damage value starts at 1 and is copied unchanged, so it is given here as the
    /// full number, not as a share.
    /// </summary>
    public float ICESHATTER_CREW_Slow_Percent,
        ICESHATTER_CREW_Slow_Timer,
        ICESHATTER_CREW_Apply_Increase_ReciveDamage = 1;

    protected override void Init()
    {
        Bonus.ICESHATTER_CREW_Accept_Elite = ICESHATTER_CREW_Accept_Elite;
        Bonus.ICESHATTER_CREW_Accept_Slow_Boss = ICESHATTER_CREW_Accept_Slow_Boss;
        Bonus.ICESHATTER_CREW_Slow_Percent = ICESHATTER_CREW_Slow_Percent;
        Bonus.ICESHATTER_CREW_Slow_Timer = ICESHATTER_CREW_Slow_Timer;
        Bonus.ICESHATTER_CREW_Apply_Increase_ReciveDamage = ICESHATTER_CREW_Apply_Increase_ReciveDamage;
    }
}

public sealed class ShinobiBonusBuildingRune : BuildingRune
{
    public float multi_explosion_damage,
        multi_explosion_aoe,
        increase_recive_damage_ondeath_value,
        increase_recive_damage_ondeath_timer;

    protected override void Init()
    {
        // Damage and area are both shares: 0 leaves a factor of 1, and 0.3 gives 1.3. The two
        // received-damage values below are copied as they are.
        Bonus.shinobi_explosion_multi_damage = multi_explosion_damage + 1;
        Bonus.shinobi_explosion_multi_aoe = multi_explosion_aoe + 1;
        Bonus.SHINOBI_CREW_Increase_Enemy_Recive_Damage_Value = increase_recive_damage_ondeath_value;
        Bonus.SHINOBI_CREW_Increase_Enemy_Recive_Damage_Timer = increase_recive_damage_ondeath_timer;
    }
}

public sealed class BurialBotCrewBuildingRune : BuildingRune
{
    public float Enemy_Recive_Damage_Percent,
        BURIAL_CREW_Apply_Instant_Kill_Timer;
    public bool BURIAL_CREW_Apply_Instant_Kill_Elite;

    protected override void Init()
    {
        // The field and its target have different names. The number goes over without an added 1,
        // so an unset field writes 0.
        Bonus.BURIAL_CREW_Apply_Increase_ReciveDamage = Enemy_Recive_Damage_Percent;
        Bonus.BURIAL_CREW_Apply_Instant_Kill_Timer = BURIAL_CREW_Apply_Instant_Kill_Timer;
        Bonus.BURIAL_CREW_Apply_Instant_Kill_Elite = BURIAL_CREW_Apply_Instant_Kill_Elite;
    }
}

public sealed class JuggernautBuildingRune : BuildingRune
{
    public JuggernautBonus bonus = new();

    /// <summary>
    /// Replaces the whole bonus object instead of merging single values. An unset bonus is a new
    /// instance, so that is what gets assigned.
    /// </summary>
    protected override void Init() => Bonus.Juggernaut_Crew_Bonus = bonus;
}

/// <summary>A perk without an effect of its own.</summary>
public sealed class WrestlerBonusBuildingRune : BuildingRune;
