/*
 * Writes the shinobi's explosion factors and on-death received-damage values into the shared bonus
 * record.
 */
namespace kwb.RuneSystem;

/// <summary>The shinobi's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class ShinobiBonusBuildingRune : BuildingRune
{
    public float multi_explosion_damage,
        multi_explosion_aoe,
        increase_recive_damage_ondeath_value,
        increase_recive_damage_ondeath_timer;

    protected override void Init()
    {
        // Both explosion values are shares: 0.25 is written as 1.25, and an unset 0 as 1, which
        // leaves a product unchanged.
        Bonus.shinobi_explosion_multi_damage = multi_explosion_damage + 1;
        Bonus.shinobi_explosion_multi_aoe = multi_explosion_aoe + 1;
        Bonus.SHINOBI_CREW_Increase_Enemy_Recive_Damage_Value = increase_recive_damage_ondeath_value;
        Bonus.SHINOBI_CREW_Increase_Enemy_Recive_Damage_Timer = increase_recive_damage_ondeath_timer;
    }
}
