/*
 * Applies the base stat changes, then a flat MaxAmmo bonus: a level-0 count of 6 adds 12.
 */
namespace kwb.PowerupSystem;

/// <summary>Adds twice the weapon's first-level magazine.</summary>
public sealed class TripleBaseAmmoPowerup : StatPowerup
{
    protected override void Apply(Node target)
    {
        base.Apply(target);
        var hero = HeroOf(target);
        hero.stats[StatType.MaxAmmo].AddFlatBonus(2 * hero.gun.gunData.numberOfProjectiles.AtLevel(0));
    }
}
