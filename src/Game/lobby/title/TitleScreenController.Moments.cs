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

    private readonly Signal refreshAsked = new();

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

    /// <summary>Fetches as the lobby starts, each morning and when the day turns; with a gate, only once that is open.</summary>
    public void KeepFresh(Action fetch, GameFeatureUnlock? gate = null)
    {
        foreach (var moment in (Signal[])[Started, Morning, DayTurned, refreshAsked])
            moment.Add(FetchIfOpen);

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
        if (hasArrived || !IsInTown)
            return;
        hasArrived = true;
        OnLoadEventsData();
        Run(LoadoutWatch.BringDueNight());
    }

    private void BeginMoments()
    {
        today = Today;
        Started.Invoke();
    }
}
