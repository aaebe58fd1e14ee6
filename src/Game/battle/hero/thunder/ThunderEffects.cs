/*
 * Defines the node templates that lightning is pooled from. All pairs each tag with a builder
 * function, and Strike, Chain and RayEnd build the main shapes: a bolt with a harmful burst, a
 * line between two points and a ray. ThunderGenerator spawns nodes by the same tags and then looks
 * for a Harmful, ChainLightning, DeathRay or TimeToLive on them, so a template must keep the
 * component that its caller sets up.
 */
namespace kwb;

/// <summary>The looks of lightning, by pool tag.</summary>
public static class ThunderEffects
{
    public const string Thunder = "Thunder";
    public const string Beam = "ThunderETBeam";
    public const string Lightning = "Lightning";
    public const string EvolvedLightning = "LightningEvo";
    public const string Shinobi = "ShinobiThunder";
    public const string Discharge = "LightningDischarge";
    public const string Ray = "DeathRay";
    public const string Crackle = "LightningEffect";

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        ObjectPooler.Family(
            (Thunder, () => Strike("Thunder/Strike", TownArt.Spark)),
            (Beam, () => HeroSkillShots.WithWave(Strike("Thunder/Column", TownArt.Shield))),
            (Shinobi, () => Strike("Thunder/Strike", TownArt.Spark)),
            (Lightning, () => Chain("Spark", TownArt.Spark)),
            (EvolvedLightning, () => Chain("Frost", TownArt.Frost)),
            (Discharge, () => AreaTemplates.HarmfulBlast(TownArt.Spark)),
            (Ray, RayEnd),
            (
                Crackle,
                () =>
                    new Node()
                        .With(new TimeToLive { callDeactivateWhenSetLifeTime = true })
                        .With(Fx.Rising(TownArt.Spark, "Fx/Spark", 0.6f, 24, 0.5f).At(0, 0.5f))
            )
        );

    /// <summary>
    /// Harmful sits on the burst, a sibling of the picture. ThunderGenerator scales the node that
    /// holds Harmful, so a larger area widens the burst and leaves the bolt as it is.
    /// </summary>
    private static Node Strike(string sprite, Color color)
    {
        // The alpha dips from 1 to 0.6, returns to 1 and ends at 0: one flicker before the bolt is
        // gone.
        var fade = new Clip(ANIM_FIELD.Atk, 0.35f).Key("", Channel.Alpha, 1, 0.6f, 1, 0);
        return new Node("Strike")
            .With(new OneShot())
            .With(
                Fx.Picture(sprite, DrawLayer.Effects).With(new Animator { Clips = new(fade) }),
                Fx.Burst(color, 1).With(new Harmful { harmful_on_enable = true })
            );
    }

    private static Node Chain(string bolt, Color sparks)
    {
        // One renderer is both attached to the node and handed to ChainLightning, which therefore
        // works on the line that is shown.
        var line = new LineRenderer { Tiled = true };
        // Seven steps from three pictures, so each bolt name needs pictures 0 to 2: "Spark" gives
        // Spark0, Spark0, Spark1, Spark0, Spark2 and so on.
        int[] frames = [0, 0, 1, 0, 2, 1, 2];
        return new Node("Bolt")
            .With(line)
            .With(
                new ChainLightning
                {
                    lineRenderer = line,
                    chainMaterial = [.. frames.Select(frame => Art.Get($"Thunder/{bolt}{frame}"))],
                }
            )
            .With(Fx.Spark(sparks).At(0, 1));
    }

    private static Node RayEnd()
    {
        var (thick, thin) = (Art.Get("Thunder/Ray0"), Art.Get("Thunder/Ray1"));
        var line = new LineRenderer { Sprite = thick };
        return new Node("Ray")
            .With(line)
            .With(
                new DeathRay
                {
                    lineRenderer = line,
                    animMeterials = [thin, thick, thin],
                    change_timer = 0.08f,
                }
            )
            .With(
                new Trail
                {
                    Color = TownArt.Fire.WithAlpha(0.7f),
                    Width = 1,
                    Lifetime = 0.6f,
                    Layer = DrawLayer.Decal,
                }
            )
            .With(Fx.Glow(TownArt.Fire, 3), Fx.Rising(TownArt.Fire, "Fx/Flame", 0.7f, 40, 1.4f));
    }
}
