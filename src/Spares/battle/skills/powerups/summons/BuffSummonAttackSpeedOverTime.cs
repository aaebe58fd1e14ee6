/*
 * Divides the cool-down at each improvement: a buff of 0.25 takes 1 to 0.8, then 0.64.
 */
namespace kwb.PowerupSystem;

/// <summary>Summons that attack ever faster.</summary>
public sealed class BuffSummonAttackSpeedOverTime : SummonTraining
{
    public float attackSpeedBuff;

    protected override void Improve(ShootingSummon summon) => summon.attackCooldown /= 1 + attackSpeedBuff;
}
