namespace kwb;

/// <summary>Shows a spark wherever one of the town's shots strikes an enemy.</summary>
public class ImpactSparks : Component
{
    private const string Tag = "HitSpark";

    [Template(ObjectPooler.TemplateFolder + Tag)]
    private static Node Spark() =>
        new Node(Tag)
            .With(new OneShot())
            .With(Fx.Flash(Color.Hex(0xfff3b0), 0.9f, 0.12f), Fx.Spark(Color.Hex(0xffc23a), 1.5f, 5));

    protected override void OnFirstFrame() => ProjectileImpactEvents.SharedInstance.AddHitEnemyObserver(Show);

    private void Show(Projectile projectile, AIComponent enemy) =>
        ObjectPooler.SharedInstance.Spawn(Tag, projectile.objectImage?.Position ?? projectile.Position);
}
