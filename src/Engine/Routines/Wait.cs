namespace Duskmere.Engine;

internal enum Phase : byte
{
    Frame,
    Step,
    EndOfFrame,
}

/// <summary>What a routine yields. It holds no state, so one can be kept and shared.</summary>
public readonly struct Wait
{
    public static readonly Wait Frame = default;
    public static readonly Wait Step = new() { Phase = Phase.Step };
    public static readonly Wait EndOfFrame = new() { Phase = Phase.EndOfFrame };

    public float Duration { get; private init; }
    internal bool IsRealTime { get; private init; }
    internal Phase Phase { get; private init; }

    /// <summary>A condition, or the steps of a nested routine.</summary>
    internal object? Subject { get; private init; }

    /// <summary>Game time; at least until the next frame.</summary>
    public static Wait Seconds(float seconds) => new() { Duration = seconds };

    /// <summary>Real time, which also passes in a pause; at least until the next frame.</summary>
    public static Wait RealSeconds(float seconds) => new() { Duration = seconds, IsRealTime = true };

    /// <summary>Asks every frame; does not wait at all if the condition already holds.</summary>
    public static Wait Until(Func<bool> condition) => new() { Subject = condition };

    /// <summary>Runs other steps as part of this routine: stopping it stops them.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new() { Subject = steps };
}
