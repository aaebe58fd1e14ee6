namespace kwb.TitleScreen;

/// <summary>
/// The one queue for what opens by itself. Nobody reports back to it: the next entry has its turn when the screen is clear
/// again, so an entry may as well open nothing, or one popup after another.
/// </summary>
public sealed class PopupQueue : Component
{
    /// <summary>Real seconds for which the screen has to have been clear.</summary>
    private const float Breath = 0.3f;

    /// <summary>Real seconds after the building menu has closed, in which he may go on to the next plot.</summary>
    private const float BuildingBreath = 3;

    private const string NewsKey = "news_morning";

    private readonly List<Entry> waiting = [];
    private bool hasBegun;

    /// <summary>The last morning that brings enough news of its own: a new chapter's first, or one with a guide.</summary>
    private Morning newsMorning;
    private float clearFor = Breath,
        builtAt = float.NegativeInfinity;

    /// <summary>A wave's morning, which is over with the wave or with the calendar's day.</summary>
    private record struct Morning
    {
        public int wave;
        public long day;

        public static Morning OfToday(int wave) => new() { wave = wave, day = Today };

        public readonly bool IsOver => LevelManager.Current?.currentWave > wave || day != Today;

        private static long Today => Period.Day(Clock.UnixSeconds).Number;
    }

    private sealed record Entry(PopupTurn Turn, Action Open, Func<bool>? When, bool IsUrgent)
    {
        public bool IsDue => (Turn == PopupTurn.Features || GameDataManager.IsCampaign) && When?.Invoke() != false;
    }

    /// <summary>Something is due that comes before the features' announcements.</summary>
    public bool HoldsFirstDay => waiting.Exists(entry => entry.Turn < PopupTurn.Features && HasTurn(entry));

    private static GameController Battle => GameController.instance;

    private static IEnumerable<Panel> OpenPopups =>
        UIUtils.SharedInstance.Node.GetAllInChildren<Panel>().Where(popup => popup.active);

    /// <summary>It is day, the player is at home, and no lesson, card, guide or popup has his attention.</summary>
    private static bool IsTownClear =>
        LevelManager.Current is { CanStartNight: true, arrowTut.IsActive: false }
        && Battle is { CurrentState: CombatState, IsChoosingTownMod: false, levelUpUI.IsDayChoiceComing: false }
        && Battle.startWaveButton.Node.IsActive
        && !Battle.npcTutorialPanel.active
        && !PauseController.isPaused
        && Lobby.mainGameUI.MainCampaignPanel.active
        && !Lobby.cloudPanel.active
        && !TutorialManager.Instance.IsAnnouncing
        && !(Pointer.HitAt(Vector2.Zero)?.GetInParents<Canvas>()?.Order >= CanvasOrder.Lobby)
        && !OpenPopups.Any()
        && !UIUtils.SharedInstance.isPopupActive<IGRVRewardPanel>();

    /// <summary>A scene may open on a mode's screen, which lies below the header and holds nothing up.</summary>
    private static bool IsOpeningClear =>
        OpenPopups.All(popup => popup.Node.GetInParents<Canvas>()!.Order <= CanvasOrder.BelowHeader);

    /// <summary>Has <paramref name="open"/> called once, at its turn. One that is waiting already is not added again.</summary>
    /// <param name="when">While this is false the entry lets others pass, and stays for as long as the scene does.</param>
    /// <param name="isUrgent">It comes as the player does, before he sets out for anything else.</param>
    public void Enqueue(PopupTurn turn, Action open, Func<bool>? when = null, bool isUrgent = false)
    {
        if (turn == PopupTurn.Chapter)
        {
            newsMorning = Morning.OfToday(1);
            RunShares.Store(NewsKey);
        }
        if (!waiting.Exists(entry => entry.Open == open))
            waiting.Insert(waiting.FindLastIndex(entry => entry.Turn <= turn) + 1, new(turn, open, when, isUrgent));
    }

    /// <summary>
    /// Shows what was paid: at once, or if its answer comes late, with the night already begun, when there is a hand free for
    /// it. The end screens sell things, too.
    /// </summary>
    public void ShowGain(Action open)
    {
        if (Battlefield.IsNight && Battle.CurrentState is not EndState)
            Enqueue(PopupTurn.Wishes, open);
        else
            open();
    }

    /// <summary>It is due, and does not keep a player from his new town.</summary>
    private bool HasTurn(Entry entry) => entry.IsDue && (entry.Turn <= PopupTurn.Loadout || newsMorning.IsOver);

    /// <summary>He is on his way to something, or builds. What is only on offer waits until he has done with building.</summary>
    private bool IsHeroBusyFor(Entry entry) =>
        Battle.hero.IsMoving
        || Battle.powerupMenuPanel.active
        || (entry.Turn > PopupTurn.Guides && Clock.RealTime < builtAt + BuildingBreath);

    /// <summary>Asked every frame, hence without a callback.</summary>
    private Entry? FindNext()
    {
        foreach (var entry in waiting)
        {
            if (HasTurn(entry))
                return entry;
        }
        return null;
    }

    /// <summary>Called as the cover lifts.</summary>
    public void Begin()
    {
        hasBegun = true;
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (Battle.powerupMenuPanel.active)
            builtAt = Clock.RealTime;
        if (!hasBegun || FindNext() is not { } next)
            return;
        // The town is not shown between two announcements of the opening.
        var isAtOnce = Lobby.IsOpening || next.IsUrgent;
        var isClear = Lobby.IsOpening ? IsOpeningClear : IsTownClear && (isAtOnce || !IsHeroBusyFor(next));
        clearFor = isClear ? clearFor + Clock.RealDelta : 0;
        // An answer on its way may be what the entry needs, or bring one that comes before it.
        if (!isClear || (!isAtOnce && (clearFor < Breath || Background.InFlight > 0)))
            return;
        waiting.Remove(next);
        clearFor = 0;
        if (next.Turn == PopupTurn.Guides)
            newsMorning = Morning.OfToday(LevelManager.Current!.currentWave);
        next.Open();
    }

    [RunShare(NewsKey)]
    private static RunShare ShareNews() =>
        RunShare.Of(() => Lobby.popupQueue.newsMorning, morning => Lobby.popupQueue.newsMorning = morning);
}
