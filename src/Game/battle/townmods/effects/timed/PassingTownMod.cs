namespace kwb.RuneSystem;

/// <summary>A town mod whose effect passes: after some seconds of night, or else with the wave that is won.</summary>
public abstract class PassingTownMod : TownModRune
{
    private const float UntilWaveIsWon = 0;

    /// <summary>Seconds, or <see cref="UntilWaveIsWon"/>; null once the effect has passed.</summary>
    private float? duration;

    /// <summary>The clock's time at which the seconds began to count, if they have.</summary>
    private float? countedSince;

    public override float? Memory
    {
        get =>
            duration > UntilWaveIsWon && countedSince is { } start
                ? MathF.Max(duration.Value - (Clock.Time - start), 0.1f)
                : duration;
        set
        {
            if (value is not { } seconds)
                return;
            Last(seconds);
            // The crews of other mods come late, too.
            AtEnd(After(RestoreDelay, () => Begin(tmp_data.stat_x, tmp_data.stat_y)).Cancel);
        }
    }

    protected sealed override void Init(float x, float y)
    {
        // A resumed battle tells what is left of it in a moment.
        if (IsRestoring)
            return;
        Last(SecondsOf(x));
        Begin(x, y);
    }

    protected virtual float SecondsOf(float x) => UntilWaveIsWon;

    protected abstract void Begin(float x, float y);

    private void Last(float seconds)
    {
        duration = seconds;
        Undo(() => duration = null);
        if (seconds == UntilWaveIsWon)
            WhenNightIsWon(OnDetach);
        else if (Level.nightMode)
            Count();
        else
            WhenNightFalls(Count);
    }

    private void Count()
    {
        if (countedSince is not null || duration is not { } seconds)
            return;
        countedSince = Clock.Time;
        AtEnd(After(seconds, OnDetach).Cancel);
    }
}
