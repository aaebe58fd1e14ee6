namespace kwb;

// What the dojo items' runes grant. Chances and shares are 0..1, timers seconds; 0 turns an effect off.
public sealed partial class IG_Battle_Bonus
{
    // A healing drone takes less damage for each other drone near it, up to the stack.
    public float reduce_damage_forfield_range;
    public int stack_reduce_damage_forfield_range = 1;

    // The blast of a fallen shinobi.
    public float shinobi_explosion_multi_damage = 1;
    public float shinobi_explosion_multi_aoe = 1;
    public float SHINOBI_CREW_Increase_Enemy_Recive_Damage_Value;
    public float SHINOBI_CREW_Increase_Enemy_Recive_Damage_Timer;

    public float FlameThrower_ChanceToBurn = -1;
    public float FlameThrower_BurnMultiplierDamage;
    public float FlameThrower_BurnTime = 5;

    // The fire a fallen flame thrower leaves.
    public float FlameThrower_OnDeath_Molotov_AOE;
    public float FlameThrower_OnDeath_Molotov_Damage;
    public float FlameThrower_OnDeath_Molotov_Timer;

    // A machete hit heals a share of the crew's maximum; the second share applies at or below the check.
    public float MACHETTE_CREW_OnHit_PercentageHPGain;
    public float MACHETTE_CREW_OnHit_PercentageHPGain_With_hp_check;
    public float MACHETTE_CREW_OnHit_HP_Check = 1;

    // A last stand. Despite the names, it is the crossbow crew that makes it.
    public float MACHETTE_CREW_Immortal_Percent;
    public float MACHETTE_CREW_Immortal_Timer = 0.5f;

    public float CROSSBOW_CREW_Impact_AutoKill_Percent;
    public List<EnemyType> CROSSBOW_CREW_Impact_AutoKill_Types = [];
    public float CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Percent;
    public float CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Value;
    public float CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Timer;

    public float FORCEFIELD_CREW_OnKill_Explosion_Damage;
    public float FORCEFIELD_CREW_OnKill_Explosion_Size;

    /// <summary>Share of damage that a unit near a healing drone is spared.</summary>
    public float FORCEFIELD_CREW_Protection_Value;

    public float EXPLOSIVE_CREW_MoveSpeed = 1;

    /// <summary>Chance that a spent bomb bot is replaced at once.</summary>
    public float EXPLOSIVE_CREW_Spawn_Percent;

    // Each blast's size is drawn between these factors.
    public float EXPLOSIVE_CREW_AOE_Min_Percent = 1;
    public float EXPLOSIVE_CREW_AOE_Max_Percent = 1;

    public bool ICESHATTER_CREW_Accept_Elite;
    public bool ICESHATTER_CREW_Accept_Slow_Boss;
    public float ICESHATTER_CREW_Slow_Percent;
    public float ICESHATTER_CREW_Slow_Timer;
    public float ICESHATTER_CREW_Apply_Increase_ReciveDamage;

    public float BURIAL_CREW_Apply_Increase_ReciveDamage;

    /// <summary>A mob buried for this long dies; an elite too with the flag below.</summary>
    public float BURIAL_CREW_Apply_Instant_Kill_Timer;
    public bool BURIAL_CREW_Apply_Instant_Kill_Elite;

    public JuggernautBonus Juggernaut_Crew_Bonus = new();
}
