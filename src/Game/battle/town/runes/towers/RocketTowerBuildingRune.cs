/*
 * Copies the rocket tower's weakening, slowing and rocket values into the shared bonus record
 * without conversion.
 */
namespace kwb.RuneSystem;

/// <summary>The rocket tower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class RocketTowerBuildingRune : BuildingRune
{
    public float ReduceEnemyDamage_Value,
        ReduceEnemyDamage_Timer = 4,
        SlowEnemy;
    /// <summary>
    /// Has no initial value, but Init assigns it all the same and so overwrites an earlier one.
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
