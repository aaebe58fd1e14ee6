using static Duskmere.Engine.Channel;
using static kwb.Figure;

namespace kwb;

/// <summary>
/// The clips that figures share, each made under the state name that its user plays. Add to them as needed:
/// <c>Motions.Lunge("Attack").Event(Motions.Impact, "Hit").Then("Idle")</c>.
/// </summary>
public static class Motions
{
    /// <summary>Where in <see cref="Lunge"/>, <see cref="Cast"/> and <see cref="Slam"/> the blow lands.</summary>
    public const float Impact = 0.5f;

    /// <summary>A state that only takes time, or carries events.</summary>
    public static Clip Still(string name, float seconds = 1) => new(name, seconds);

    public static Clip Idle(string name, float seconds = 1.3f) =>
        Looped(name, seconds).Squash(1, 0.95f, 1).Key("Head", Y, 0, -0.04f, 0).Key("Arm", Rotation, 0, -4, 0);

    /// <summary>Two bobbing steps.</summary>
    public static Clip Walk(string name, float seconds = 0.5f) =>
        Looped(name, seconds)
            .Squash(0.95f, 1.03f, 0.95f, 1.03f, 0.95f)
            .Key(Body, Y, 0, 0.2f, 0, 0.2f, 0)
            .Key(Body, Rotation, -5, 3, -5)
            .Key("LegFront", Rotation, 32, -32, 32)
            .Key("LegBack", Rotation, -32, 32, -32)
            .Key("Arm", Rotation, -10, 10, -10);

    /// <summary>The leaps of a beast on four legs, which gathers them under itself and throws them apart.</summary>
    public static Clip Gallop(string name, float seconds = 0.38f) =>
        Looped(name, seconds)
            .Squash(1.05f, 0.93f, 1.05f)
            .Key(Body, Y, 0, 0.4f, 0)
            .Key(Body, Rotation, (0, -2), (0.25f, 9), (0.75f, -9), (1, -2))
            .Key("LegFront", Rotation, -40, 50, -40)
            .Key("LegBack", Rotation, 40, -50, 40);

    /// <summary>Many small steps of legs that stand out to the sides.</summary>
    public static Clip Scuttle(string name, float seconds) =>
        Walk(name, seconds)
            .Key(Body, Y, 0, 0.1f, 0, 0.1f, 0)
            .Key("LegFront", Rotation, 14, -16, 14)
            .Key("LegBack", Rotation, 16, -14, 16);

    /// <summary>The gait of things without legs.</summary>
    public static Clip Hop(string name, float seconds = 0.6f) =>
        Looped(name, seconds)
            .Squash(0.78f, 1.15f, 1.05f, 1.08f, 0.78f)
            .Key(Body, Y, (0.1f, 0), (0.5f, 0.7f), (0.9f, 0));

    public static Clip Hover(string name, float seconds = 0.9f, float height = 0.7f) =>
        Looped(name, seconds)
            .Key(Body, Y, height, height + 0.35f, height)
            .Key("WingFront", Rotation, 25, -30, 25, -30, 25)
            .Key("WingBack", Rotation, -25, 30, -25, 30, -25);

    /// <summary>Leans back, then strikes forward.</summary>
    public static Clip Lunge(string name, float seconds = 0.5f, float reach = 0.9f) =>
        new Clip(name, seconds)
            .Key(Body, X, Strike(-0.3f * reach, reach))
            .Key(Body, Rotation, Strike(10, -16))
            .Key("Arm", Rotation, Strike(70, -60));

    /// <summary>Strikes as it begins, and then draws back: for a blow that is felt at once.</summary>
    public static Clip Blow(string name, float seconds = 0.5f) =>
        new Clip(name, seconds)
            .Key(Body, X, (0, 0.2f), (0.1f, 0.5f), (0.2f, 0.5f), (0.6f, -0.35f), (1, 0))
            .Key(Body, Rotation, (0, -8), (0.1f, -20), (0.2f, -18), (0.6f, 9), (1, 0))
            .Key("Arm", Rotation, (0, 20), (0.1f, -60), (0.65f, 20), (1, 0));

    /// <summary>Crouches, then stretches up with a gleam.</summary>
    public static Clip Cast(string name, float seconds = 0.7f) =>
        new Clip(name, seconds)
            .Squash(1, 0.82f, 1.18f, 1.04f, 1)
            .Key(Body, Flash, 0, 0.1f, 0.45f, 0, 0)
            .Key("Arm", Rotation, Strike(-15, 75));

    /// <summary>Jumps and lands hard.</summary>
    /// <param name="takeOff">Its share of the clip.</param>
    public static Clip Slam(string name, float seconds = 0.9f, float height = 2, float takeOff = 0.15f) =>
        new Clip(name, seconds)
            .Squash(1, 0.85f, 1.15f, 0.7f, 0.9f, 1.03f, 1)
            .Key(Body, Y, (takeOff, 0), (0.38f, height), (Impact, 0));

    /// <summary>The kick of a shot, which leaves at the clip's start.</summary>
    public static Clip Recoil(string name, float seconds = 0.3f) =>
        new Clip(name, seconds)
            .Squash(1, 0.93f, 1.02f, 1, 1)
            .Key(Body, X, (0, 0), (0.2f, -0.2f), (1, 0))
            .Key("Arm", Rotation, (0, 0), (0.2f, 14), (1, 0));

    /// <summary>A wobble, as of something that is struck or just built.</summary>
    public static Clip Bounce(string name, float seconds = 0.4f) =>
        new Clip(name, seconds).Squash(1, 0.84f, 1.1f, 0.96f, 1);

    public static Clip Hit(string name, float seconds = 0.22f) => Bounce(name, seconds).Key(Body, Flash, 0.8f, 0);

    /// <summary>Topples backwards with flying limbs, bounces, and fades, shadow and all.</summary>
    public static Clip Fall(string name, float seconds = 0.6f) =>
        new Clip(name, seconds)
            .Key(Body, Rotation, (0, 0), (0.1f, -6), (0.4f, 90), (0.52f, 76), (0.64f, 87), (1, 85))
            .Key(Body, Y, (0, 0), (0.2f, 0.5f), (0.4f, 0.2f), (0.52f, 0.45f), (0.64f, 0.2f), (1, 0.2f))
            .Key("LegFront", Rotation, 0, 20, 55, 15, 30, 20, 20)
            .Key("LegBack", Rotation, 0, -10, 25, 40, 5, 10, 10)
            .Key("Arm", Rotation, 0, 50, 100, 60, 80, 70, 70)
            .Key(Body, Alpha, (0.66f, 1), (1, 0))
            .Key("Shadow", Alpha, (0.4f, 1), (1, 0));

    /// <summary>Springs into being.</summary>
    public static Clip Pop(string name, float seconds = 0.35f) =>
        new Clip(name, seconds).Scale(Body, 0, 1.18f, 0.95f, 1).Scale("Shadow", 0, 1, 1);

    /// <summary>Turns a part clockwise for ever; "" is the animator's own node.</summary>
    public static Clip Spin(string name, string part = "", float seconds = 1) =>
        Looped(name, seconds).Key(part, Rotation, 0, -360);

    /// <summary>Swells and shrinks a part for ever; "" is the animator's own node.</summary>
    public static Clip Pulse(string name, string part = "", float seconds = 0.9f, float scale = 1.1f) =>
        Looped(name, seconds).Scale(part, 1, scale, 1);

    private static Clip Looped(string name, float seconds) => new(name, seconds) { Loop = true };

    /// <summary>Keys the body's height, and its width the other way, so that it seems to keep its bulk.</summary>
    private static Clip Squash(this Clip clip, params float[] heights) =>
        clip.Key(Body, ScaleY, heights).Key(Body, ScaleX, Array.ConvertAll(heights, height => 1 / height));

    private static (float, float)[] Strike(float windUp, float blow) =>
        [(0, 0), (Impact - 0.15f, windUp), (Impact, blow), (1, 0)];
}
