namespace kwb.PowerupSystem;

/// <summary>Summons whose base damage keeps growing.</summary>
public sealed class BuffSummonDamageOverTime : SummonTraining
{
    public int damageBuff;

    protected override void Improve(ShootingSummon summon) => summon.baseDamage += damageBuff;
}
