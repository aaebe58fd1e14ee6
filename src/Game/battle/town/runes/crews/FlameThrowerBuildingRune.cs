/*
 * Writes the flame thrower's on-death values into the shared bonus record, replacing earlier ones.
 */
namespace kwb.RuneSystem;

/// <summary>The flame thrower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class FlameThrowerBuildingRune : BuildingRune
{
    public float FlameThrower_OnDeath_Molotov_AOE,
        FlameThrower_OnDeath_Molotov_Damage,
        FlameThrower_OnDeath_Molotov_Timer;

    protected override void Init()
    {
        Bonus.FlameThrower_OnDeath_Molotov_AOE = FlameThrower_OnDeath_Molotov_AOE;
        // Given as a share above the normal amount: 0.5 is written as 1.5, and 0 as 1.
        Bonus.FlameThrower_OnDeath_Molotov_Damage = FlameThrower_OnDeath_Molotov_Damage + 1;
        Bonus.FlameThrower_OnDeath_Molotov_Timer = FlameThrower_OnDeath_Molotov_Timer;
    }
}
