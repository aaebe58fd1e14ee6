/*
 * Builds the pooled patches of burning, acid and radiation ground, and the small embers of a fire
 * trail. Zones share one builder and differ in colour and flames; trail patches come in a long and
 * a short kind.
 */
namespace kwb;

/// <summary>The town's burning ground. A zone is scaled to its diameter.</summary>
public static class GroundTemplates
{
    public const string Molotov = "MolotovExplosion";
    public const string AcidDevice = "AcidDeviceExplosion";
    public const string Radiation = "PF_3100003_3";
    public const string Trail = "PF_TrailBurn";

    [Template(MolotovFactory.TemplateFolder + Molotov)]
    private static Node Fire() => Zone(Molotov, TownArt.Fire, burns: true);

    [Template(MolotovFactory.TemplateFolder + AcidDevice)]
    private static Node Acid() => Zone(AcidDevice, TownArt.Acid);

    [Template(MolotovFactory.TemplateFolder + Radiation)]
    private static Node Fallout() => Zone(Radiation, TownArt.Healing);

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Trails() =>
        ObjectPooler.Family((Trail, () => Patch(1.5f)), (Trail + "_CB", () => Patch(0.6f, isClose: true)));

    private static Node Zone(string name, Color color, bool burns = false)
    {
        var puddle = TownEffects.Puddle(color, burns);
        // The half makes the root's scale a diameter: at a root scale of 4 the puddle gets 2, its
        // radius.
        puddle.LocalScale = new Vector2(0.5f);
        return new Node(name).With(new TimeToLive()).With(new MolotovBurn()).With(puddle);
    }

    /// <param name="isClose">Others lie so near that a flame on each would hide what burns.</param>
    private static Node Patch(float seconds, bool isClose = false)
    {
        // The flame flares up and dwindles to 0.1 over the same seconds as the patch's lifetime,
        // so it is almost gone when the patch ends.
        var diesDown = new Clip(ANIM_FIELD.Idle, seconds).Scale("", 0.5f, 1, 0.8f, 0.9f, 0.6f, 0.1f);
        var flame = new Node("Flame").With(
            Fx.Picture("Status/Embers", DrawLayer.Decal, scale: 2).With(new Animator { Clips = new(diesDown) })
        );
        // The flame is attached either way, but TrailBurn is given it only for close patches.
        return new Node("Embers")
            .With(new TimeToLive { lifetime = seconds })
            .With(new TrailBurn { flame = isClose ? flame : null })
            .With(flame);
    }
}
