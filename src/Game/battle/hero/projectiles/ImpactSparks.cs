namespace kwb;

/// <summary>Shows a spark wherever one of the town's shots strikes an enemy.</summary>
public class ImpactSparks : Component
{
    /// <summary>That keeps some three hundred alight, among which no further one can be made out.</summary>
    public const int MostInAFrame = 20;
    public const string Tag = "HitSpark";

    private int frame;
    private int shown;

    [Template(ObjectPooler.TemplateFolder + Tag)]
    private static Node Spark() =>
        new Node(Tag)
            .With(new OneShot())
            .With(Fx.Flash(Color.Hex(0xffb52e), 0.9f, 0.12f), Fx.Spark(Color.Hex(0xffc23a), 1.5f, 5));

    protected override void OnFirstFrame() => ProjectileImpactEvents.SharedInstance.AddHitEnemyObserver(Show);

    private void Show(Projectile projectile, AIComponent enemy)
    {
        // What a spent shot has opened into has a look of its own.
        if (!projectile.Node.IsActive)
            return;
        if (frame != Clock.Frame)
            (frame, shown) = (Clock.Frame, 0);
        if (shown++ < MostInAFrame)
            ObjectPooler.SharedInstance.Spawn(Tag, projectile.objectImage?.Position ?? projectile.Position);
    }
}
