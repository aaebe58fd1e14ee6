/*
 * Builds the node templates for the fields, the collapse, the ward and the flash, and opens pooled
 * copies of them. A seed opens a field, and a field, when hidden, opens the collapse and perhaps
 * the ward. Each name serves both as the pool's tag and as the end of the template's path, so the
 * two must change together.
 */
namespace kwb;

/// <summary>What a black-hole gun's seed opens into. Each has radius 1 and is scaled to its reach.</summary>
public static class BlackHoleTemplates
{
    public const string Field = "BlackHole";
    public const string EvolvedField = "BlackHoleEvo";
    public const string BigBang = "BigBangBlackHole";
    public const string Shield = "ShieldBlackHole";
    public const string Flash = "BigBangFlash";
    public const string Folder = ResourcesFolderPath.FOLDER_WEAPONS;

    /// <summary>The pictures have a radius of three units.</summary>
    private const float PictureScale = 1 / 3f;

    /// <summary>Shows a pooled one for some seconds; null if the gun has not pooled it.</summary>
    public static T? Open<T>(string tag, Vector2 position, float size, float seconds)
        where T : Component
    {
        // With templates of radius 1, the scale is the reach itself: size 4 covers four units.
        var opened = ObjectPooler.SharedInstance.Spawn(tag, position, new Vector2(size));
        opened?.Require<TimeToLive>().SetLifeTime(seconds);
        return opened?.Get<T>();
    }

    [Template(Folder + Field)]
    private static Node PlainField() => Vortex(Field, "Void/Vortex");

    [Template(Folder + EvolvedField)]
    private static Node Evolved() => Vortex(EvolvedField, "Void/Eclipse");

    /// <summary>
    /// The clip's 0.1 seconds match the lifetime that BlackHole gives the collapse, whose blow
    /// falls when that time hides it.
    /// </summary>
    [Template(Folder + BigBang)]
    private static Node Collapse() =>
        Timed(BigBang, "Void/Vortex", new Clip(ANIM_FIELD.End, 0.1f).Scale("", 1, 0.1f)).With(new ExplodesBlackHole());

    [Template(Folder + Shield)]
    private static Node Ward() =>
        Timed(Shield, "Void/Ward", Motions.Pulse(ANIM_FIELD.Loop, scale: 1.05f)).With(new ShieldBlackHole());

    /// <summary>
    /// Lies in the pooler's own folder, unlike the others, and is spawned straight from the pooler
    /// without a lifetime from Open.
    /// </summary>
    [Template(ObjectPooler.TemplateFolder + Flash)]
    private static Node Burst() => AreaTemplates.Blast(TownArt.Plasma);

    private static Node Vortex(string name, string sprite)
    {
        // Timed adds the picture as the first child, and the lookup below relies on that place to
        // give BlackHole the sprite it fades.
        var node = Timed(name, sprite, Motions.Spin(ANIM_FIELD.Loop, seconds: 0.9f));
        return node.With(
            new BlackHole
            {
                picture = node.Children[0].Require<SpriteRenderer>(),
                beginColor = Color.White.WithAlpha(0.3f),
                endColor = Color.White.WithAlpha(0.8f),
            }
        );
    }

    private static Node Timed(string name, string sprite, Clip clip) =>
        new Node(name)
            .With(new TimeToLive { callDeactivateWhenSetLifeTime = true })
            .With(Fx.Picture(sprite, DrawLayer.Shots, scale: PictureScale).With(new Animator { Clips = new(clip) }));
}
