namespace kwb.RuneSystem;

/// <summary>A town mod whose effect passes: after some seconds, or else with the wave that is won.</summary>
public abstract class PassingTownMod : TownModRune
{
    private const float UntilWaveIsWon = 0;

    /// <summary>The clock's time, or <see cref="UntilWaveIsWon"/>; null once the effect has passed.</summary>
    private double? end;

    public override float? Memory
    {
        get => end > UntilWaveIsWon ? (float)Math.Max(end.Value - Clock.Time, 0.1) : (float?)end;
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
        end = seconds == UntilWaveIsWon ? UntilWaveIsWon : Clock.Time + seconds;
        Undo(() => end = null);
        if (seconds == UntilWaveIsWon)
            Listen(Notifications.EndWave, OnDetach);
        else
            AtEnd(After(seconds, OnDetach).Cancel);
    }
}
