using static Duskmere.Engine.Channel;
using static kwb.Figure;

namespace kwb;

/// <summary>How a boss's body goes down under the blasts that end him. The last one, in which he is gone, is at the end.</summary>
public static class BossFalls
{
    public const float Seconds = 2.6f;
    public const float LastAt = 0.72f;

    /// <summary>Shortly after each blast.</summary>
    private static readonly float[] Jolts = [0, 0.08f, 0.25f, 0.4f, 0.52f, 0.62f, LastAt];

    /// <summary>On two legs or four: staggers, and goes down on his knees.</summary>
    public static Clip Buckle(float height) =>
        Fall()
            .Jolt(Rotation, 0, 9, -8, 8, -10, 4, 14)
            .Jolt(ScaleY, 1, 0.92f, 1, 0.9f, 0.85f, 0.76f, 0.7f)
            .Jolt(X, 0, -0.3f, 0.2f, -0.3f, 0.2f, 0, 0)
            .Key("LegFront", Rotation, Timed(0, 20, -15, 30, 45, 60, 65))
            .Key("LegBack", Rotation, Timed(0, -20, 15, -30, -45, -60, -65));

    /// <summary>On many legs, which give way to all sides.</summary>
    public static Clip Splay(float height) =>
        Fall()
            .Jolt(Rotation, 0, 7, -7, 9, -5, 4, -4)
            .Jolt(Y, 0, 0.5f, 0, 0.3f, -0.3f, -0.5f, -0.6f)
            .Jolt(ScaleY, 1, 1.06f, 0.94f, 1, 0.85f, 0.8f, 0.76f)
            .Key("LegFront", Rotation, Timed(0, 25, -15, 30, 38, 26, 40))
            .Key("LegBack", Rotation, Timed(0, -25, 15, -30, -38, -26, -40));

    /// <summary>Thrown up by each blast, a little less high each time, until he stays down.</summary>
    public static Clip BounceOut(float height) =>
        Fall()
            .Key(
                Body,
                Y,
                (0, 0),
                (0.11f, 0.3f * height),
                (0.22f, 0),
                (0.3f, 0.25f * height),
                (0.37f, 0),
                (0.43f, 0.15f * height),
                (0.49f, 0),
                (LastAt, 0)
            )
            .Key(
                Body,
                ScaleY,
                (0, 1),
                (0.11f, 1.15f),
                (0.22f, 0.7f),
                (0.3f, 1.12f),
                (0.37f, 0.65f),
                (0.43f, 1.05f),
                (0.5f, 0.5f),
                (0.57f, 0.65f),
                (LastAt, 0.45f)
            )
            .Key(
                Body,
                ScaleX,
                (0, 1),
                (0.11f, 0.9f),
                (0.22f, 1.2f),
                (0.3f, 0.92f),
                (0.37f, 1.25f),
                (0.43f, 1),
                (0.5f, 1.35f),
                (0.57f, 1.2f),
                (LastAt, 1.4f)
            )
            .Jolt(Rotation, 0, 8, -6, 8, -6, 4, 0);

    /// <summary>Reels in the air and comes down.</summary>
    public static Clip Crash(float height) =>
        Fall()
            .Jolt(Rotation, 0, 14, -18, 22, -28, -62, -78)
            .Jolt(X, 0, -0.6f, 0.6f, -0.6f, -0.2f * height, -0.42f * height, -0.48f * height)
            .Jolt(Y, 0.3f, 1.4f, 0.8f, 1.6f, 1.2f, 0.25f * height, 0.2f * height);

    /// <summary>Rooted or of stone: trembles ever harder, tilts and sinks.</summary>
    public static Clip Crack(float height) =>
        Fall()
            .Key(Body, X, [.. Enumerable.Range(0, 37).Select(i => (i * LastAt / 36, (i % 2 - 0.5f) * 0.012f * i))])
            .Jolt(Rotation, 0, 2, -3, 4, -5, -8, -12)
            .Jolt(ScaleY, 1, 0.97f, 1, 0.94f, 0.9f, 0.82f, 0.74f);

    private static Clip Fall() =>
        new Clip(ANIM_FIELD.die, Seconds)
            .Key(Body, Flash, (0, 0.7f), (0.08f, 0), (0.5f, 0), (LastAt, 0.8f))
            .Key(Body, Alpha, (LastAt, 1), (LastAt + 0.03f, 0))
            .Key("Shadow", Alpha, (LastAt, 1), (LastAt + 0.03f, 0));

    private static Clip Jolt(this Clip clip, Channel channel, params float[] values) =>
        clip.Key(Body, channel, Timed(values));

    private static (float, float)[] Timed(params float[] values) => [.. Jolts.Zip(values)];
}
