/*
 * Writes the nano-shield tower's values into the shared bonus record, replacing earlier ones.
 */
namespace kwb.RuneSystem;

/// <summary>The nano-shield tower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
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
        // Only this value gets 1 added: 0.5 becomes 1.5. The damage buff is copied as a bare
        // number.
        Bonus.SHIELD_TOWER_OnBreak_Explosion_Damage = SHIELD_TOWER_OnBreak_Explosion_Damage + 1;
        Bonus.SHIELD_TOWER_Last_Resort = SHIELD_TOWER_Last_Resort;
    }
}
