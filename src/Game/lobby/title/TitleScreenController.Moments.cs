namespace kwb.TitleScreen;

// The moments at which features fetch what they show. They come in every play mode.
public sealed partial class TitleScreenController
{
    /// <summary>The scene has opened, and is still under its cover.</summary>
    public readonly Signal Started = new();

    /// <summary>A night is over.</summary>
    public readonly Signal Morning = new();

    /// <summary>The calendar has passed midnight UTC, with which the server's day turns, by the battle's day or night.</summary>
    public readonly Signal DayTurned = new();

    /// <summary><see cref="GameDataManager.eventsDataResponse"/> is new: fetched, or brought by a claim.</summary>
    public readonly Signal EventsLoaded = new();

    /// <summary>Real seconds after which what the server has left unanswered is fetched again.</summary>
    private const float RefetchGap = 30;

    private readonly Signal refreshAsked = new();
    private float refetchAt = float.PositiveInfinity;

    /// <summary>Null until the lobby has started.</summary>
    private DateTime? today;
    private bool wasNight;

    /// <summary>The server has been asked from this scene's town.</summary>
    private bool hasArrived;

    private static DateTime Today => Clock.UtcNow.Date;

    /// <summary>The player stands in his town by day, with whatever is announced there before him (<see cref="TownView"/>).</summary>
    public bool IsInTown =>
        !IsOpening
        && GameDataManager.IsCampaign
        && LevelManager.Current is { CanStartNight: true }
        && GameController.instance.CurrentState is CombatState;

    /// <summary>
    /// Fetches as the lobby starts, when the day turns, after a failure, and each morning unless nothing of it changes by
    /// night; with a gate, only once that is open.
    /// </summary>
    public void KeepFresh(Action fetch, GameFeatureUnlock? gate = null, bool eachMorning = true)
    {
        foreach (var moment in (Signal[])[Started, DayTurned, refreshAsked])
            moment.Add(FetchIfOpen);
        if (eachMorning)
            Morning.Add(FetchIfOpen);

        void FetchIfOpen()
        {
            if (gate is not { } feature || GameDataHelper.isUnlocked(feature))
                fetch();
        }
    }

    /// <summary>Has all that is kept fresh fetched now.</summary>
    public void RefreshFeatures() => refreshAsked.Invoke();

    protected override void OnFrame()
    {
        if (today is null)
            return;
        if (today != Today)
        {
            today = Today;
            DayTurned.Invoke();
        }
        var level = LevelManager.Current;
        if (wasNight && level is { CanStartNight: true })
            Morning.Invoke();
        wasNight = level is { nightMode: true };
        if (!wasNight && Clock.RealTime >= refetchAt)
        {
            refetchAt = float.PositiveInfinity;
            RefreshFeatures();
        }
        if (hasArrived || !IsInTown)
            return;
        hasArrived = true;
        OnLoadEventsData();
        Run(LoadoutWatch.BringDueNight());
    }

    private void BeginMoments()
    {
        today = Today;
        Http.Ended += NoteUnanswered;
        Started.Invoke();
    }

    /// <summary>No home button waits for the next start because a single request has failed.</summary>
    private void NoteUnanswered(HttpCall call)
    {
        if (RetryKeys.IsUnanswered(call) && call.Url.StartsWith($"{GameDataManager.TestURL}/api/"))
            refetchAt = MathF.Min(refetchAt, Clock.RealTime + RefetchGap);
    }
}
