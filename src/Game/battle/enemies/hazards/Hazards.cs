/*
 * Builds a node for each hazard kind under the template path that a map names. A method creates
 * the component that does the harm, gives it numbers and the nodes it drives, then joins it to its
 * pictures and, where it works by touch, a trigger. The component comes before the pictures
 * because its range also sizes the zone drawn on the ground. Base damage is set here and scaled by
 * the stage when it is read.
 */
namespace kwb;

/// <summary>The hazards that a map file can list among its objects, such as "Hazards/Mud".</summary>
public static class Hazards
{
    private const float JumpLength = 12;
    private const int OverRoads = 100;

    private static readonly Color Ice = Color.Hex(0xbfeaff);
    private static readonly Color Charge = Color.Hex(0xb9b6ff);

    [Template("Hazards/Crystal")]
    private static Node Crystal()
    {
        var (crystal, picture, glow) = (
            new EHCrystal { base_damage = 3 },
            Standing("Crystal"),
            Color.Hex(0xffa53a, 0.5f)
        );
        // Must be set, since the crystal flashes it whenever enemies are near at night.
        crystal.flashSprite = picture.Add<FlashSprite>();
        return new Node("Crystal")
            .With(crystal)
            .With(picture, Fx.Zone(glow, crystal.range), Fx.Glow(glow, crystal.range));
    }

    [Template("Hazards/FallingIce")]
    private static Node FallingIce()
    {
        // The cooldown keeps its default of 10, so with a fall of 2.5 seconds a block lands about
        // every 12.5 seconds.
        var ice = new EHFallingIce
        {
            base_damage = 20,
            range = 4,
            duration = 2.5f,
            percentSlow = 0.4f,
        };
        // Block and warning start hidden, as the hazard's cycle shows them only during the fall.
        // The block must be a child of the hazard, because its drop height is set as a local
        // position.
        ice.iceObject = Fx.Picture("Hazard/IceBlock", DrawLayer.Effects).Hidden();
        ice.vfxSnow = EnemyEffects
            .Ground("Warning", "Danger", ice.range)
            .With(Fx.Rising(Ice, radius: ice.range, rate: 20))
            .Hidden();
        return new Node("FallingIce")
            .With(ice)
            .With(Flat("IceShards"), Fx.Zone(Ice.WithAlpha(0.6f), ice.range), ice.vfxSnow, ice.iceObject);
    }

    [Template("Hazards/Mud")]
    private static Node Mud() =>
        new Node("Mud").With(Bed(3.6f)).With(new EHMub { percentSlow = 0.4f }).With(Flat("Mud"));

    [Template("Hazards/Generator")]
    private static Node Generator()
    {
        // With the default timings it rests 10 seconds, then strikes five times, one second apart.
        var coil = new EHPowerGenerator { base_damage = 8, range = 6 };
        coil.charge = EnemyEffects
            .Ground("Charge", "Danger", coil.range)
            .With(Fx.Rising(Charge, radius: 1, rate: 24).At(0, 4.8f))
            .Hidden();
        return new Node("Generator")
            .With(coil)
            .With(Standing("Generator"), Fx.Zone(Charge.WithAlpha(0.6f), coil.range), coil.charge);
    }

    [Template("Hazards/Spikes")]
    private static Node Spikes()
    {
        // One collider serves as the trigger for allies and as the shape against which enemies are
        // tested, so both are hurt on the same ground.
        var bed = new BoxCollider { Size = new(4, 4) }.Underfoot();
        return new Node("Spikes")
            .With(bed)
            .With(new EHSpike { base_damage = 4, collide2Dr = bed })
            .With(Flat("Spikes"));
    }

    /// <summary>"Hazards/JumpPadNorth" and so on. The map must leave the landing point free.</summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> JumpPads() =>
        ((string[])["East", "North", "West", "South"]).Select(
            (way, quarter) =>
                ($"Hazards/JumpPad{way}", new Func<Node>(() => JumpPad(way, Maths.Direction(90 * quarter))))
        );

    /// <summary>
    /// The direction comes from the name's place in the list: North is second, so its quarter is 1
    /// and its angle 90 degrees. Reordering the names would turn the pads.
    /// </summary>
    private static Node JumpPad(string way, Vector2 direction)
    {
        var picture = Flat($"Pad{way}");
        // The clip must be called Jump, the name the pad restarts when the hero steps on it.
        var bounce = new Clip(ANIM_FIELD.Jump, 0.4f).Scale("", 1, 0.8f, 1.25f, 0.95f, 1);
        var pad = new EHJumpingPad
        {
            animator = picture.Add(new Animator { Clips = new ClipSet(Motions.Still(ANIM_FIELD.Idle), bounce) }),
            posJump = Flat("Landing"),
        };
        // Local to the pad, so the landing point stays 12 units off wherever the map puts it.
        pad.posJump.LocalPosition = JumpLength * direction;
        return new Node("JumpPad").With(Bed(1.4f)).With(pad).With(picture, pad.posJump);
    }

    /// <summary>A round trigger for whoever stands on it.</summary>
    public static CircleCollider Bed(float radius) => new CircleCollider { Radius = radius }.Underfoot();

    private static Node Standing(string picture) => Fx.Picture($"Hazard/{picture}");

    /// <summary>Over the roads, and under lamplight, fire and every sign on the ground.</summary>
    private static Node Flat(string picture) =>
        Fx.Picture($"Hazard/{picture}", DrawLayer.Ground).Set<SpriteRenderer>(flat => flat.Order = OverRoads);
}
