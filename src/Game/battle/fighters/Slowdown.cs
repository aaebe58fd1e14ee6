namespace kwb;

/// <summary>What slows a unit of the town's side. The first counts until it ends: another meanwhile does nothing.</summary>
/// <param name="changed">Told when it begins and ends.</param>
public sealed class Slowdown(Action changed)
{
    private Alarm? end;

    /// <summary>The share of the speed that is left.</summary>
    public float Factor { get; private set; } = 1;

    public bool IsOn => Factor < 1;

    /// <param name="seconds">Without any, it lasts until <see cref="End"/>.</param>
    public void Begin(float factor, float? seconds)
    {
        if (IsOn)
            return;
        Factor = factor;
        if (seconds is { } time)
            end = Alarm.After(time, End, owner: Lifetime.OwnerOf(changed));
        changed();
    }

    public void End()
    {
        end?.Cancel();
        Factor = 1;
        changed();
    }
}
