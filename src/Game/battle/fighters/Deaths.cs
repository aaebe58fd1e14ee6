using static Duskmere.Engine.Channel;
using static kwb.Figure;

namespace kwb;

/// <summary>
/// How bodies go down. Each takes the body's height in world units. All are as short, since the field of a great night must
/// be clear of the fallen.
/// </summary>
public static class Deaths
{
    private const float Seconds = 0.6f;

    /// <summary>The share of it after which whoever was in the air is on the ground.</summary>
    private const float Landing = 0.42f;

    /// <summary>A jelly: jumps up, splashes on the ground and wobbles there.</summary>
    public static Clip Splat(float height) =>
        Blow()
            .Key(Body, Y, (0, 0), (0.16f, 0.25f * height), (0.34f, 0))
            .Key(Body, ScaleX, (0, 1), (0.16f, 0.8f), (0.34f, 1.5f), (0.46f, 1.3f), (0.58f, 1.42f), (1, 1.55f))
            .Key(Body, ScaleY, (0, 1), (0.16f, 1.3f), (0.34f, 0.2f), (0.46f, 0.4f), (0.58f, 0.28f), (1, 0.2f));

    /// <summary>Leaps, turns over and lies on its back.</summary>
    public static Clip Flop(float height) =>
        Turning(height, 0.4f, 0, (0, 0), (0.22f, 70), (0.42f, 180), (1, 180))
            .Key(Body, ScaleY, (0.34f, 1), (0.46f, 0.6f), (0.6f, 0.85f), (1, 0.75f));

    /// <summary>Tumbles out of the air and hits the ground.</summary>
    public static Clip Drop(float height) =>
        Turning(height, 0.55f, 0, (0, 0), (0.2f, -60), (0.42f, -200), (0.55f, -175), (1, -180))
            .Key(Body, ScaleX, (0, 1), (0.25f, 0.6f), (0.45f, 1.1f), (1, 0.9f));

    /// <summary>Is thrown on its back, and rocks there with its legs in the air.</summary>
    public static Clip RollOver(float height) =>
        Turning(height, 0.3f, 0, (0, 0), (0.3f, 150), (0.42f, 195), (0.56f, 168), (0.7f, 186), (1, 180))
            .Key("LegFront", Rotation, 0, -50, 40, -25, 35, -20, 15)
            .Key("LegBack", Rotation, 0, 50, -30, 40, -20, 30, -10);

    /// <summary>Lets go of its air, and is whirled about by it.</summary>
    public static Clip Deflate(float height) =>
        Blow()
            .Scale(Body, 1, 1.2f, 0.85f, 0.65f, 0.45f, 0.3f)
            .Key(Body, X, 0, 0.1f * height, -0.2f * height, 0.2f * height, -0.1f * height, 0)
            .Key(Body, Y, 0, 0.3f * height, 0.7f * height, 0.5f * height, 0.4f * height, 0)
            .Key(Body, Rotation, 0, -15, 35, -50, 70, 150);

    /// <summary>A flame that flares up and goes out.</summary>
    public static Clip GoOut(float height) =>
        Blow()
            .Key(Body, ScaleX, 1, 1.3f, 0.75f, 0.5f, 0.15f)
            .Key(Body, ScaleY, 1, 0.6f, 1.35f, 1.5f, 1.7f)
            .Key(Body, Y, (0.4f, 0), (1, 0.3f * height));

    /// <summary>Shrinks with fright, and floats off as a shade of itself.</summary>
    public static Clip GiveUp(float height) =>
        Blow()
            .Key(Body, ScaleX, 1, 1.25f, 0.8f, 0.65f, 0.45f)
            .Key(Body, ScaleY, 1, 0.7f, 1.15f, 1.25f, 1.4f)
            .Key(Body, Rotation, 0, 0, 9, -9, 7)
            .Key(Body, Y, (0.25f, 0), (1, height))
            .Key(Body, Alpha, (0.25f, 1), (0.5f, 0.7f), (1, 0));

    /// <summary>An empty robe that sinks to the ground.</summary>
    public static Clip Sink(float height) =>
        Blow()
            .Key(Body, ScaleX, 1, 0.85f, 1.1f, 1.3f, 1.3f, 1.35f)
            .Key(Body, ScaleY, 1, 1.15f, 0.6f, 0.2f, 0.24f, 0.18f);

    /// <summary>Shakes, loses its footing and sits down in its own rubble.</summary>
    public static Clip Crumble(float height) =>
        Blow()
            .Key(Body, X, 0, 0.12f, -0.12f, 0.12f, -0.08f, 0, 0, 0, 0)
            .Key(
                Body,
                Y,
                0,
                0,
                0,
                0,
                -0.08f * height,
                -0.14f * height,
                -0.1f * height,
                -0.13f * height,
                -0.13f * height
            )
            .Key(Body, Rotation, 0, -5, 6, -8, 16, 27, 21, 25, 25)
            .Key(Body, ScaleY, 1, 1, 0.97f, 0.92f, 0.8f, 0.7f, 0.78f, 0.74f, 0.74f)
            .Key("LegFront", Rotation, 0, 10, 25, 45, 70, 80, 75, 80, 80)
            .Key("LegBack", Rotation, 0, -10, -25, -45, -70, -80, -75, -80, -80);

    /// <summary>Topples over backwards.</summary>
    public static Clip Topple(float _) => Motions.Fall(ANIM_FIELD.die, Seconds).Key(Body, Flash, 0.9f, 0, 0, 0);

    /// <summary>Pitches forwards on its head.</summary>
    public static Clip Pitch(float height) =>
        Turning(height, 0.25f, 0, (0, 0), (0.15f, 12), (0.42f, -125), (0.56f, -95), (0.7f, -108), (1, -104));

    /// <summary>Is round enough to roll away.</summary>
    public static Clip RollAway(float height) =>
        Turning(height, 0.2f, -0.9f, (0, 0), (0.25f, 100), (1, 430)).Key("Shadow", X, 0, -0.9f * height);

    /// <summary>Is gone in the blast that it dies of.</summary>
    public static Clip Burst(float _) =>
        Blow()
            .Key(Body, ScaleX, (0, 1), (0.14f, 1.3f))
            .Key(Body, ScaleY, (0, 1), (0.14f, 1.3f))
            .Key(Body, Alpha, (0.12f, 1), (0.16f, 0))
            .Key("Shadow", Alpha, (0.12f, 1), (0.16f, 0));

    /// <summary>Droops, as without water.</summary>
    public static Clip Wilt(float height) =>
        Blow()
            .Key(Body, Rotation, 0, -8, 20, 55, 78, 72, 76)
            .Key(Body, ScaleY, 1, 1.1f, 0.95f, 0.85f, 0.7f, 0.75f, 0.7f);

    /// <summary>Whoever floats comes down with his fall, and not before it.</summary>
    /// <param name="gait">What he did until then.</param>
    public static Clip After(this Clip fall, Clip gait)
    {
        if (HeightsOf(gait) is not [(_, > 0), ..] heights)
            return fall;
        var height = heights.Average(static key => key.Value);
        var keys = HeightsOf(fall) is [(0, _), ..] own
            ? own
            : [(0, 0), .. HeightsOf(fall).DefaultIfEmpty((Landing, 0))];
        return fall.Key(Body, Y, Array.ConvertAll(keys, key => (key.At, key.Value + height * Left(key.At))));

        static float Left(float at) => MathF.Max(0, 1 - at / Landing);
    }

    private static (float At, float Value)[] HeightsOf(Clip clip) =>
        Array.Find(clip.Tracks, static track => track is { Part: Body, Channel: Y })?.Keys ?? [];

    /// <summary>What they share: the white of the last blow, and the end.</summary>
    private static Clip Blow() =>
        new Clip(ANIM_FIELD.die, Seconds)
            .Key(Body, Flash, 0.9f, 0, 0, 0)
            .Key(Body, Alpha, (0.66f, 1), (1, 0))
            .Key("Shadow", Alpha, (0.5f, 1), (1, 0));

    /// <summary>Turns it about its middle, and not about its feet as a plain rotation would.</summary>
    /// <param name="leap">How high it is thrown, and <paramref name="drift"/> how far, in heights.</param>
    private static Clip Turning(float height, float leap, float drift, params (float At, float Degrees)[] turns)
    {
        const int Steps = 15;
        var turn = new Clip.Track(Body, Rotation, turns);
        return Blow()
            .Key(Body, Rotation, turns)
            .Key(Body, X, Path(at => MathF.Sin(Angle(at)) / 2 + drift * at))
            .Key(Body, Y, Path(at => (1 - MathF.Cos(Angle(at))) / 2 + Throw(at / Landing)));

        float Angle(float at) => float.DegreesToRadians(turn.ValueAt(at));

        float Throw(float at) => at < 1 ? 4 * leap * at * (1 - at) : 0;

        (float, float)[] Path(Func<float, float> heights) =>
            [.. Enumerable.Range(0, Steps + 1).Select(i => ((float)i / Steps, height * heights((float)i / Steps)))];
    }
}
