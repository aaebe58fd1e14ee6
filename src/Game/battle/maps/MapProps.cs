/*
 * Builds the node trees for a map's scenery, hazards, pads and effects, in code. The public
 * methods hand a new tree straight to their caller, while the private ones marked as templates are
 * registered under a path. Most flat pictures go through one helper that sets sprite, layer and
 * shading, and the builders then attach colliders, lights or behaviour. What happens afterwards is
 * left to the attached components, so the values set here are their starting state.
 */
namespace kwb;

/// <summary>The things that stand on a map besides its buildings.</summary>
public static class MapProps
{
    /// <summary>
    /// Forms the end of the template's path and also names its root node, so both change together.
    /// </summary>
    public const string RevivePool = "Revive";
    private static readonly Color Violet = Color.Hex(0xb45cf0);

    /// <summary>A picture of "Scenery/". A few do more than stand there.</summary>
    public static Node Scenery(string picture) =>
        picture switch
        {
            "hen" => Hen(),
            "lantern" => Light(picture, 0.9f, 2.3f),
            "brazier" or "campfire" or "moonstone" => Light(picture, 0, 2),
            "garden" => Picture(picture, DrawLayer.Decal),
            _ => Picture(picture),
        };

    public static Node Rift()
    {
        var rift = Picture("rift", DrawLayer.Decal);
        // The shared picture helper turns shading on, so it has to be undone here.
        rift.Require<SpriteRenderer>().Shaded = false;
        return rift.With(Fx.Glow(Violet.WithAlpha(0.35f), 4));
    }

    public static Node Barrier()
    {
        // The gate component switches between these two pictures by wave. With a first wave of 5,
        // SetGate(4) shows the shut one and SetGate(5) the open one; with no waves it stays shut.
        var gate = new SetUpVisualGate { GateOpen = Picture("gateOpen"), GateClose = Picture("gateShut") };
        gate.GateOpen.Hide();
        return new Node("Barrier").With(gate).With(gate.GateOpen, gate.GateClose);
    }

    /// <summary>
    /// Starts inactive, so it stays unseen until something activates it.
    /// </summary>
    public static Node TutorialArrow() =>
        new Node("TutorialArrow") { ActiveSelf = false }.With(
            new SpriteRenderer { Sprite = Art.Get("Scenery/arrow"), Layer = DrawLayer.Overlay }
        );

    /// <summary>Its scale is the radius that the impact hurts in.</summary>
    public static Node MeteorCircle() =>
        new Node("MeteorCircle") { ActiveSelf = false }.With(Fx.Zone(Color.Hex(0xe5484d), radius: 1));

    [Template("Map/SandStorm")]
    private static Node SandStorm()
    {
        // The End clip shrinks the figure to nothing in 0.3 seconds, as long as SandStormsControl
        // waits before it hides the node. Change both together, or the storm vanishes early or
        // lingers.
        var figure = Figure
            .Of("Scenery/sandstorm", shadow: 0)
            .Animated(
                Motions.Pulse(ANIM_FIELD.Active, seconds: 0.4f),
                new Clip(ANIM_FIELD.End, 0.3f).Scale("", 1, 1.2f, 0)
            );
        return new Node("SandStorm")
            .With(new CircleCollider { Radius = SandStormsControl.Reach })
            .With(new SandStormsControl { animSandStorm = figure.animator })
            .With(figure.Node);
    }

    [Template("Map/NextWaveZone")]
    private static Node NextWavePad()
    {
        // Starts empty and lies one order above the pad's own picture on the same layer.
        // NextWaveZone sets its Fill every frame, from 0 to 1 over the standing time.
        var fill = new SpriteRenderer
        {
            Sprite = Art.Get("Scenery/nightPad"),
            Flash = Violet.WithAlpha(0.6f),
            Layer = DrawLayer.Decal,
            Order = 1,
            Radial = true,
            Fill = 0,
        };
        return Picture("nightPad", DrawLayer.Decal)
            .With(new CircleCollider { Radius = 1.4f })
            .With(new NextWaveZone { fillOb = fill })
            .With(new Node("Fill").With(fill));
    }

    [Template(ObjectPooler.TemplateFolder + RevivePool)]
    private static Node ReviveFlash()
    {
        var gold = Color.Hex(0xffe066);
        var beam = new Node("Beam")
            .With(new SpriteRenderer { Sprite = Art.Get("Effects/revive"), Layer = DrawLayer.Effects })
            .With(
                new Animator
                {
                    Clips = new ClipSet([
                        new Clip("Rise", 1.2f)
                            .Key("", Channel.ScaleY, 0.2f, 1.1f, 1, 1.3f)
                            .Key("", Channel.Alpha, 1, 1, 0.8f, 0),
                    ]),
                }
            );
        return new Node(RevivePool).With(new ReviveEffect()).With(beam, Fx.Ring(gold, 4), Fx.Spark(gold, 3, 10));
    }

    private static Node Hen()
    {
        // Rotation rests at 0, dips to -40, lifts to -10 and dips again, which makes two pecks a
        // loop. It begins and ends at 0, so the loop has no jump.
        var peck = new Clip("Peck", 2.6f) { Loop = true }.Key(
            Figure.Body,
            Channel.Rotation,
            0,
            0,
            0,
            0,
            -40,
            -10,
            -40,
            0,
            0,
            0
        );
        var hen = Figure.Of("Scenery/hen", shadow: 0).Animated(peck);
        hen.Shaded = true;
        return hen.Node.With(new ChickenGangController()).With(new DisableNPC());
    }

    /// <summary>What burns in it stays bright by night, when it throws light from there.</summary>
    private static Node Light(string picture, float x, float y) =>
        Picture(picture).With(new SortGroup()).With(Fx.Picture("Scenery/Lit/" + picture), Fx.Lamp(4.5f).At(x, y));

    /// <summary>
    /// The default layer matters beyond drawing order: SeeThrough considers only land pictures on
    /// Standing for fading, so decals are passed over.
    /// </summary>
    private static Node Picture(string picture, DrawLayer layer = DrawLayer.Standing) =>
        new Node(picture).With(
            new SpriteRenderer
            {
                Sprite = Art.Get("Scenery/" + picture),
                Layer = layer,
                Shaded = true,
            }
        );
}
