namespace kwb.PowerupSystem;

/// <summary>One more projectile in every shot.</summary>
public sealed class DoubleBaseProjectilePowerup : StatPowerup
{
    protected override void Apply(Node target)
    {
        base.Apply(target);
        HeroOf(target).stats[StatType.Projectiles].AddFlatBonus(1);
    }
}
