/*
 * Writes the force-field crew's explosion and protection values into the shared bonus record.
 */
namespace kwb.RuneSystem;

/// <summary>The force-field crew's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class ForcefieldCrewBuildingRune : BuildingRune
{
    public float FORCEFIELD_CREW_OnKill_Explosion_Damage,
        FORCEFIELD_CREW_OnKill_Explosion_Size,
        FORCEFIELD_CREW_Protection_Value;

    protected override void Init()
    {
        // The damage is a share, so 0.4 becomes 1.4; size and protection are copied unchanged.
        Bonus.FORCEFIELD_CREW_OnKill_Explosion_Damage = FORCEFIELD_CREW_OnKill_Explosion_Damage + 1;
        Bonus.FORCEFIELD_CREW_OnKill_Explosion_Size = FORCEFIELD_CREW_OnKill_Explosion_Size;
        Bonus.FORCEFIELD_CREW_Protection_Value = FORCEFIELD_CREW_Protection_Value;
    }
}
