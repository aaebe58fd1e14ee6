namespace kwb.PowerupSystem;

/// <summary>Fills the hero's field of vision with a harmful area.</summary>
public sealed class AttachVisionDamage : HeroEffect
{
    public PersistentHarm visionDamagePrefab = null!;

    public PersistentHarm? visionDamage { get; private set; }

    protected override void OnFirstFrame()
    {
        visionDamage = visionDamagePrefab.Copy(Hero.Vision);
        (visionDamage.Node.LocalPosition, visionDamage.Node.LocalScale) = (Vector2.Zero, Vector2.One);
        visionDamage.Node.Show();
    }
}
