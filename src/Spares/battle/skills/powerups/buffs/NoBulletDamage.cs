namespace kwb.PowerupSystems;

/// <summary>Takes the reduction layer of the hero's damage to nothing.</summary>
public sealed class NoBulletDamage : HeroEffect
{
    protected override void OnFirstFrame() => Hero.stats[StatType.BulletDamage].AddMultiplierReduction(0);
}
