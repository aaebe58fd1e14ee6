/*
 * Shows one event, chosen by _eventType, as a row of day tabs, the tasks of the open day and a
 * chest track that counts the points of the whole event. Show picks the day, then the base class
 * asks for fresh events and calls SetData, which redraws everything from the stored answer and
 * runs again whenever events load. OnSelectTab changes tabIndex and redraws in the same way. The
 * popup closes itself when its event or day is missing, or when the clock runs out.
 */
namespace kwb.UI;

/// <summary>The launch challenge: a tab of tasks for each day, and chests for the points of them all.</summary>
public sealed class EventMilestonePopup : EventPopup
{
    /// <summary>What is left can be claimed for this long after the end.</summary>
    public const int GraceSeconds = (int)Period.DaySeconds;
    private const float ListHeight = 720;

    public EventType _eventType = EventType.ServerLaunchChallenge;
    public bool isEvenlySpacedMilestoneProgress = true;
    public Countdown cooldownTime = null!;
    public List<ServerLaunchTabItem> _tabItems = [];
    public MilestoneTrack milestones = null!;
    public ScrollView scroll = null!;
    public CRMBanner crmBanner = null!;
    public Node itemsHolder = null!;

    private int tabIndex;

    /// <summary>The rows in use, from the top.</summary>
    public List<ServerLaunchChallengeItem> items { get; private set; } = [];

    /// <summary>Where task points fly.</summary>
    public Image iconStar => milestones.icon;

    /// <summary>The claim button of the first task, at which its guide points.</summary>
    public Button? firstClaimBtn => items.FirstOrDefault()?.claimBtn;

    /// <summary>
    /// A day with status None does not count, even if one of its tasks is ready.
    /// </summary>
    public static bool IsClaimable(TabData tab) =>
        tab.status != TaskStatus.None && tab.tasks.Exists(RewardEvents.IsReady);

    public override void Show()
    {
        // Has to come before base.Show, which calls SetData and so reads tabIndex. Without a
        // stored event the empty list gives 0.
        tabIndex = DayToOpen(RewardEvents.Of(_eventType)?.tabs ?? []);
        base.Show();
        CRMManager.SetActiveBanner(crmBanner, "server_launch_challenge");
        FitList();
        Lobby.uiTutorial.NextStep();
    }

    public override void Hide()
    {
        // SetData and the clock call this too, so a popup that is already closed must not repeat
        // the lobby refresh and the guide below.
        if (!Node.IsActive)
            return;
        base.Hide();
        Lobby.OnCheckNotification();
        Lobby.shopPanel.OnLoadShop();
        var guides = TutorialManager.Instance;
        if (guides.unlockRequireMainMenu)
            Lobby.mainGameUI.StartDelayMethod(0.2f, guides.ShowFeatureUnlockInQueue);
    }

    private void FitList() => scroll.Box.Height = ListHeight - crmBanner.RoomTaken;

    public void OnSelectTab(int index)
    {
        tabIndex = index;
        milestones.contents.Hide();
        SetData();
        // Set here and not in SetData, so that fresh events for the same day do not reset the
        // player's scrolling.
        scroll.NormalizedY = 1;
    }

    public override void SetData()
    {
        // Closes the popup if the event is gone or tabIndex lies past its tabs, such as index 4
        // with three tabs.
        if (RewardEvents.Of(_eventType) is not { } data || data.tabs.ElementAtOrDefault(tabIndex) is not { } open)
        {
            Hide();
            return;
        }
        foreach (var (index, tab) in _tabItems.Index())
        {
            // There may be more tab buttons than days: with three days, the button at index 3 gets
            // null and is hidden.
            var day = data.tabs.ElementAtOrDefault(index);
            tab.Node.SetActive(day is not null);
            tab.Status = day?.status ?? TaskStatus.None;
            (tab.IsActive, tab.IsClaimable) = (day == open, day is not null && IsClaimable(day));
        }
        items = itemsHolder.ShowEach(
            RewardEvents.ReadyFirst(open.tasks),
            (ServerLaunchChallengeItem row, TaskData task) =>
                row.SetData(task, RewardEvents.RequestFor(data, task, open))
        );
        ChestRewardItem.Fill(milestones, data);
        // Comes after Fill, which sets the track too, so that this value stands. With 30 points
        // and the last chest at 120, the bar is a quarter full.
        if (!isEvenlySpacedMilestoneProgress)
            milestones.fill.Fill = ChestRewardItem.ShareOf(data);
        cooldownTime.Until(data.eventEndDate + GraceSeconds);
    }

    /// <summary>The first with something to claim, or else the latest that has come.</summary>
    private static int DayToOpen(List<TabData> days)
    {
        // If the second of three days that have come has a claim, this gives 1; if none has, 2. If
        // no day has come, both searches give -1 and Max turns that into 0.
        var ready = days.FindIndex(IsClaimable);
        return Math.Max(ready >= 0 ? ready : days.FindLastIndex(day => day.status != TaskStatus.None), 0);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        cooldownTime.Ended.Add(Hide);
        // The list's height depends on the banner's room, so it is measured again when the
        // banner's time ends.
        crmBanner.timeLeft.Ended.Add(FitList);
        foreach (var (index, tab) in _tabItems.Index())
            tab.RegisterSelectAction(() => OnSelectTab(index));
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby.mainGameUI.serverLaunchChallengeBtn.Door.Opens(() => lobby.eventMilestonePopup.Show());

    [Template("Popups/EventMilestonePopup")]
    private static Node Build() =>
        Ui.Popup<EventMilestonePopup>(
                "LAUNCH_TITLE",
                popup =>
                    Ui.Column(
                            Ui.Column(
                                TimedBanner(
                                    "Banner/Dusk",
                                    "Home/Launch",
                                    "LAUNCH_SLOGAN",
                                    Ui.Countdown(out popup.cooldownTime, "UI_ENDS_IN")
                                ),
                                ChestRewardItem.BuildTrack(out popup.milestones),
                                ServerLaunchTabItem.BuildRow(out popup._tabItems)
                            ),
                            Ui.Column(
                                TaskRow
                                    .BuildList<ServerLaunchChallengeItem>(out popup.itemsHolder, ListHeight)
                                    .As(out popup.scroll),
                                CRMBanner.Build().As(out popup.crmBanner)
                            )
                        )
                        .InLanes(),
                tone: Tone.Teal,
                columns: 2
            )
            .Hidden();
}
