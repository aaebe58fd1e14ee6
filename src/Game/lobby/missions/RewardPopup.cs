/*
 * Shows one of three events at a time, drawn from the answer that RewardEvents stores. Choosing a
 * tab sets tabIndex, and SetData then redraws title, badges, rows, chests and clock from it, so it
 * can run again whenever the data changes. The list's height depends on the columns, the chest
 * track and the banner, so both SetData and Spread call FitList. Build makes the window and
 * OnFirstFrame connects the tabs and the banner's clock to the redraw.
 */
namespace kwb.UI;

/// <summary>The daily and weekly missions with their chests, and the achievements.</summary>
public sealed class RewardPopup : EventPopup
{
    /// <summary>Canvas units: the list under the chests, the one that has their room too, and the one of two lanes.</summary>
    private const float ListHeight = 800,
        TallListHeight = 996,
        BroadListHeight = 870;

    /// <summary>
    /// The place in this array is the tab's index throughout: the buttons are built in this order,
    /// and SetData, ShowTab and currentPopUpName count by it. Title is a localisation key, and with
    /// _TAB added it is also the key of the tab's caption.
    /// </summary>
    private static readonly (EventType Type, string Title, string Name)[] Tabs =
    [
        (EventType.Dailies, "MENU_MISSION_DAILIES", "daily_challenge"),
        (EventType.Weeklies, "MENU_MISSION_WEEKLIES", "weekly_challenge"),
        (EventType.Achievement, "MENU_MISSION_ACHIEVEMENTS", "achievement"),
    ];

    public Label titleTxt = null!;
    public Countdown timeCooldown = null!;
    public List<TabItem> _tabItems = [];
    public MilestoneTrack milestones = null!;
    public ScrollView scroll = null!;
    public Node rows = null!,
        tabs = null!;
    public ColumnLayout head = null!;
    public BroadPlace paper = null!;
    public CRMBanner crmBanner = null!;

    private int tabIndex;

    /// <summary>The rows in use, from the top.</summary>
    public List<MissionRewardItem> Items { get; private set; } = [];

    /// <summary>Where task points fly.</summary>
    public Image iconStar => milestones.icon;

    /// <summary>The open tab's name in analytics.</summary>
    public string currentPopUpName => Tabs[tabIndex].Name;

    public override void Show()
    {
        base.Show();
        CRMManager.SetActiveBanner(crmBanner, "daily_checkin");
        OnSelectTab(0);
    }

    /// <summary>
    /// Show has to come first, because it selects tab 0 and would otherwise undo the choice of
    /// index.
    /// </summary>
    public void ShowTab(int index)
    {
        Show();
        OnSelectTab(index);
    }

    public override void Hide()
    {
        // A popup that is already hidden reports no second close and does not load the shop again.
        if (!Node.IsActive)
            return;
        Report("close");
        Lobby.shopPanel.OnLoadShop();
        base.Hide();
    }

    public void OnSelectTab(int index)
    {
        // Set before the calls below, which read the tab from it: with index 1, SetData draws the
        // weeklies and Report sends weekly_challenge.
        tabIndex = index;
        milestones.contents.Hide();
        SetData();
        // SetData leaves the scroll position alone, so it is reset here, where the rows become
        // those of another tab.
        scroll.NormalizedY = 1;
        Report("open");
    }

    public override void SetData()
    {
        // All badges are redrawn and not only the open tab's, since one stored answer holds all
        // three events.
        foreach (var (index, tab) in _tabItems.Index())
            (tab.IsActive, tab.IsClaimable) = (
                index == tabIndex,
                RewardEvents.IsClaimable(RewardEvents.Of(Tabs[index].Type))
            );
        LOCHelper.SetTextAndLOCFont(titleTxt, LOCHelper.GetLOCText(Tabs[tabIndex].Title));
        // Before an answer is stored, or if it lacks this event, a blank event is drawn, which
        // spares the calls below a null check.
        var data = RewardEvents.Of(Tabs[tabIndex].Type) ?? WireJson.Blank<EventData>();
        // Each row gets its claim request along with its task. RequestFor reads data.tabs[0],
        // which exists whenever there is a row, because the rows come from that same tab.
        Items = rows.ShowEach(
            OrderByCondition(data),
            (MissionRewardItem row, TaskData task) => row.SetData(task, RewardEvents.RequestFor(data, task))
        );
        ChestRewardItem.Fill(milestones, data);
        milestones.fill.Fill = ChestRewardItem.ShareOf(data);
        // Alone, the picture stands in the middle.
        head.LaneWidth = milestones.Node.ActiveSelf ? BroadPlace.LeastLane : 0;
        // Reads whether the chest track is active, so it has to follow whatever above shows or
        // hides the track.
        FitList();
        // An event whose next restart is zero or less has no clock.
        timeCooldown.Node.SetActive(data.eventNextRestart > 0);
        timeCooldown.Until(data.eventNextRestart);
    }

    public void Report(string action) => HalvoTracking.Instance.Track_Client_Popup(currentPopUpName, action);

    /// <summary>Where there is room for the chests beside the picture, the tabs stand below both.</summary>
    private void Spread()
    {
        (paper.Columns > 1 ? head.Node.Parent! : head.Node).AddChild(tabs);
        // In one column this puts the tabs second in the head, between banner and chests; in more,
        // second in the head's parent, between the head and the list.
        tabs.SiblingIndex = 1;
        FitList();
    }

    /// <summary>
    /// With chests and a banner that takes 120, one column gives 800 - 120 = 680, and without
    /// chests 996 - 120 = 876. With more columns it is 870, whatever the chests and the banner do.
    /// </summary>
    private void FitList() =>
        scroll.Box.Height =
            paper.Columns > 1
                ? BroadListHeight
                : (milestones.Node.ActiveSelf ? ListHeight : TallListHeight) - crmBanner.RoomTaken;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The loop variable is new in each round, so each action keeps its own tab's index.
        foreach (var (index, tab) in _tabItems.Index())
            tab.RegisterSelectAction(() => OnSelectTab(index));
        // The banner's room counts in the list's height, so the popup is redrawn when the banner's
        // time ends.
        crmBanner.timeLeft.Ended.Add(SetData);
    }

    /// <summary>The achievements that are under way stand with their like.</summary>
    private static IEnumerable<TaskData> OrderByCondition(EventData data) =>
        RewardEvents
            .ReadyFirst(RewardEvents.TasksOf(data))
            .ThenBy(task =>
                data.eventType == EventType.Achievement && task.status < TaskStatus.Completed
                    ? task.conditions[0].conditionType
                    : default
            );

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby
            .mainGameUI.missionBtn.Door.ShownWhen(GameFeatureUnlock.UNLOCK_DAILYMISSIONS)
            .BadgedWhen(() => RewardEvents.AnyClaimable(EventType.Dailies, EventType.Weeklies, EventType.Achievement))
            .Opens(() => lobby.rewardPopup.Show());

    [Template("Popups/RewardPopup")]
    private static Node Build()
    {
        // The popup gets no fixed title, because SetData writes the open tab's into titleTxt.
        var window = Ui.Popup<RewardPopup>(
                null,
                popup =>
                {
                    popup.tabs = Ui.Row([.. Tabs.Select(tab => TabItem.Build($"{tab.Title}_TAB"))]).Gap(8);
                    popup._tabItems = popup.tabs.GetAllInChildren<TabItem>();
                    var clock = Ui.Countdown(out popup.timeCooldown, "UI_RESETS_IN");
                    return Ui.Column(
                        Ui.Column(
                                TimedBanner("Banner/Day", "Missions/Board", "MISSIONS_SLOGAN", clock),
                                popup.tabs,
                                ChestRewardItem.BuildTrack(out popup.milestones).Tall()
                            )
                            .InLanes()
                            .As(out popup.head),
                        TaskRow
                            .BuildList<MissionRewardItem>(out popup.rows, ListHeight)
                            .InLanes(LaneOrder.Downwards)
                            .As(out popup.scroll),
                        CRMBanner.Build().As(out popup.crmBanner)
                    );
                },
                heading: (popup, label) => popup.titleTxt = label,
                columns: 2
            )
            .As(out RewardPopup missions)
            .As(out missions.paper)
            .Hidden();
        // Wired once the window is complete, since Spread moves the tabs and reads the head, the
        // list and the banner.
        missions.paper.Changed.Wire(missions.Spread);
        return window;
    }
}
