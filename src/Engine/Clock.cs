namespace Duskmere.Engine;

/// <summary>The one clock. Game time runs at <see cref="Scale"/>; real time ignores it. All in seconds.</summary>
public static class Clock
{
    /// <summary>The game time between two physics steps.</summary>
    public const float StepDelta = 0.02f;

    /// <summary>0 pauses the game: frames go on, steps do not.</summary>
    public static float Scale { get; set; } = 1f;

    /// <summary>Game time since the last frame; inside a physics step, <see cref="StepDelta"/>.</summary>
    public static float Delta { get; internal set; }
    public static float RealDelta { get; private set; }
    public static int Frame { get; private set; }
    public static float Time => (float)ExactTime;
    public static float RealTime => (float)ExactRealTime;

    /// <summary>Where dates come from. A headless run replaces it with one that follows its frames.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;
    public static DateTime UtcNow => Calendar.GetUtcNow().UtcDateTime;
    public static DateTime LocalNow => Calendar.GetLocalNow().DateTime;
    public static long UnixSeconds => Calendar.GetUtcNow().ToUnixTimeSeconds();
    public static long UnixMilliseconds => Calendar.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>How many physics steps have begun.</summary>
    internal static int Step { get; set; }

    /// <summary>Game time that no step has covered yet.</summary>
    internal static float Unstepped { get; set; }
    internal static double ExactTime { get; private set; }
    internal static double ExactRealTime { get; private set; }

    internal static double Now(bool realTime) => realTime ? ExactRealTime : ExactTime;

    /// <summary>Forgives the rounding of summed deltas, so that sixty frames of 1/60 s make a second.</summary>
    internal static bool HasReached(double moment, bool realTime) => Now(realTime) >= moment - 1e-5;

    internal static void Advance(float realDelta)
    {
        Frame++;
        RealDelta = realDelta;
        Delta = realDelta * Scale;
        ExactRealTime += RealDelta;
        ExactTime += Delta;
    }
}
