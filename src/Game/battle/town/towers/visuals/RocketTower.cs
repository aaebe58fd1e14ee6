/*
 * Each hit applies both effects for the same time, taken from the damage reduction's timer.
 */
namespace kwb;

/// <summary>With its rune, a rocket weakens and slows what it hits.</summary>
public sealed class RocketTower : PrivateTower
{
    public override void OnHit(BuildingTower tower, IAI victim)
    {
        var bonus = Town.Bonus;
        // The damage reduction decides for both: at zero or less the slow is skipped too.
        if (bonus.ROCKET_TOWER_ReduceEnemyDamage_Value <= 0)
            return;
        victim.ApplyReduceSendDamage(
            bonus.ROCKET_TOWER_ReduceEnemyDamage_Value,
            bonus.ROCKET_TOWER_ReduceEnemyDamage_Timer
        );
        victim.ApplyReduceMoveSpeed(bonus.ROCKET_TOWER_SlowEnemy_Value, bonus.ROCKET_TOWER_ReduceEnemyDamage_Timer);
    }
}
