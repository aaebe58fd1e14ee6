namespace kwb.RuneSystem;

/// <summary>
/// A town mod whose effect passes: after some seconds of night, or else with the wave that is won. A night that is lost
/// does not count: its next try has as much of the effect as it had.
/// </summary>
public abstract class PassingTownMod : TownModRune
{
    private const float UntilWaveIsWon = 0;

    /// <summary>Seconds that the next night brings, or <see cref="UntilWaveIsWon"/>; null once the effect has passed.</summary>
    private float? duration;

    /// <summary>The present night has some of the effect, and has left this many of its seconds.</summary>
    private bool isTonight;
    private float secondsLeft;

    public override float? Memory
    {
        get => isTonight && Level.Phase != RunPhase.Lost ? Remainder : duration;
        set
        {
            duration = value;
            // The crews of other mods come late, too.
            if (value is not null)
                AtEnd(After(RestoreDelay, () => Begin(tmp_data.stat_x, tmp_data.stat_y)).Cancel);
        }
    }

    /// <summary>A lost night brings it back.</summary>
    public override bool IsSpent => isTonight ? duration != UntilWaveIsWon && secondsLeft <= 0 : duration is null;

    /// <summary>What a night leaves once it is won.</summary>
    private float? Remainder => secondsLeft > 0 ? secondsLeft : null;

    protected sealed override void Init(float x, float y)
    {
        Level.on_start_night_mode_action.Add(BeginNight, this);
        this.AddObserver(OnNightWon, Notifications.EndWave);
        this.AddObserver(OnNightRetried, Notifications.WaveRetried);
        // A resumed battle tells what is left of it in a moment.
        if (IsRestoring)
            return;
        duration = SecondsOf(x);
        Begin(x, y);
        // What the last experience of a night has brought is for the next one.
        if (Level.Phase == RunPhase.Night)
            BeginNight();
    }

    protected virtual float SecondsOf(float x) => UntilWaveIsWon;

    protected abstract void Begin(float x, float y);

    private void BeginNight()
    {
        if (duration is not { } seconds)
            return;
        (isTonight, secondsLeft) = (true, seconds);
        if (seconds != UntilWaveIsWon)
            Level.Tonight.Run(Count());
    }

    private IEnumerator<Wait> Count()
    {
        for (; secondsLeft > 0; secondsLeft -= Clock.Delta)
            yield return Wait.Frame;
        OnDetach();
    }

    private void OnNightWon(object? sender, object? argument)
    {
        if (!isTonight)
            return;
        (isTonight, duration) = (false, Remainder);
        if (duration is null)
            OnDetach();
    }

    private void OnNightRetried(object? sender, object? argument)
    {
        if (!isTonight)
            return;
        isTonight = false;
        OnDetach();
        Memory = duration;
    }
}
