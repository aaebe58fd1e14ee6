/*
 * Shows the login calendar and collects its ready days without a press. Show allows claiming, and
 * SetData draws the leaves, the chest track and the countdown before it sends a claim for the last
 * ready day. A watched video leads through ClaimAgain to another claim, for the latest day
 * reached. The calendar is read from RewardEvents at each use, so the popup keeps no copy that
 * could go stale.
 */
namespace kwb.UI;

/// <summary>The login calendar, which claims its days by itself. A video pays the latest one again.</summary>
public sealed class DailyRewardsPopup : EventPopup
{
    /// <summary>The bar starts this many days before the first chest.</summary>
    private const int DaysBeforeFirstChest = 2;

    public Countdown timeCooldown = null!;
    public MilestoneTrack milestones = null!;
    public List<DailyRewardsItem> _dailyRewardsItems = [];
    public Button AdsRewardBtn = null!;

    /// <summary>Off from a failed claim until the popup is opened again, or each fresh list would send another.</summary>
    private bool mayClaim;

    public Button CloseBtn => closeButton!;

    private static EventData? Calendar => RewardEvents.Of(EventType.DailyRewards);

    /// <summary>
    /// Relies on the order of TaskStatus: Completed and whatever ranks above it count. The last
    /// match in the list wins, and the result is null when no day has got that far.
    /// </summary>
    private static TaskData? LatestDay =>
        RewardEvents.TasksOf(Calendar).FindLast(day => day.status >= TaskStatus.Completed);

    public override void Show()
    {
        // Set before the base method, so that any drawing it starts may already claim.
        mayClaim = true;
        base.Show();
    }

    public override void SetData()
    {
        // A missing calendar is drawn as a blank event, which spares the lines below a null check.
        var data = Calendar ?? WireJson.Blank<EventData>();
        var days = RewardEvents.TasksOf(data);
        foreach (var (index, leaf) in _dailyRewardsItems.Index())
        {
            // Leaves without a day are hidden: with five days, the sixth and seventh go. Indexes
            // start at 0 and the printed days at 1, hence the + 1.
            leaf.Node.SetActive(index < days.Count);
            if (index < days.Count)
                leaf.SetData(days[index], index + 1);
        }
        ChestRewardItem.Fill(milestones, data);
        // Follows ChestRewardItem.Fill, so the value set here is the one that stays. If the first
        // chest needs 7 days, the bar is reckoned from 7 - 2 = 5. With no chests, whether the list
        // is null or empty, this step is skipped.
        if (data.milestone is [var first, ..])
            milestones.fill.Fill = ChestRewardItem.ShareOf(
                data,
                first.conditions[0].conditionValue - DaysBeforeFirstChest
            );
        LOCHelper.SetTextAndLOCFont(milestones.points, DayText(data.taskPoint));
        timeCooldown.Until(data.eventNextRestart);
        // A missing limit_record makes the comparison with null false, which hides the button just
        // as a used-up limit does.
        AdsRewardBtn.Node.SetActive(
            LatestDay is not null && GameDataManager.LoginData.limit_record?.limit_ads_event_daily_rewards > 0
        );
        if (mayClaim && !this.IsSending && days.FindLast(RewardEvents.IsReady) is { } last)
            AutoClaimReward(RewardEvents.RequestFor(data, last));
    }

    /// <summary>One request collects every day that is ready.</summary>
    public void AutoClaimReward(EventRequestData request)
    {
        // Keeps the popup from being closed by its button while the claim is under way. Both
        // callbacks must turn the button on again, and the failure one also clears mayClaim.
        CloseBtn.Interactable = false;
        this.SendClaim(
            Protocol_Set.Protocol_ClaimEventTask_Request,
            request,
            "DailyReward",
            () => CloseBtn.Interactable = true,
            () => (CloseBtn.Interactable, mayClaim) = (true, false)
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        AdsRewardBtn.AddListener(WatchVideo);
    }

    private void WatchVideo()
    {
        if (!this.IsSending)
            AdsManager.Instance.ShowRewardAds(ClaimAgain, "daily_reward");
    }

    private void ClaimAgain()
    {
        // Looked up after the video rather than before it, since the calendar may have been
        // replaced or removed while it played.
        if (Calendar is not { } data || LatestDay is not { } day)
            return;
        this.SendClaim(
            Protocol_Set.Protocol_AdsClaimEventTask_Request,
            RewardEvents.RequestFor(data, day),
            "ADSDailyReward"
        );
    }

    /// <summary>
    /// The badge gets a function rather than a value, so it reads the calendar as it is when asked.
    /// </summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby
            .mainGameUI.dailiesBtn.Door.ShownWhen(GameFeatureUnlock.UNLOCK_DAILYREWARDS)
            .BadgedWhen(() => RewardEvents.IsClaimable(Calendar))
            .Opens(() => UIUtils.SharedInstance.ShowPopup<DailyRewardsPopup>());

    private static Node Body(DailyRewardsPopup popup)
    {
        var banner = TimedBanner(
            "Banner/Vault",
            "Home/Calendar",
            "CALENDAR_SLOGAN",
            Ui.Countdown(out popup.timeCooldown, "MENU_DAILY_NEXT_REWARD_IN")
        );
        var track = ChestRewardItem.BuildTrack(out popup.milestones, "Missions/Leaf");
        popup.milestones.points.Node.TextScale(0.9f).On(Spot.Centre, 0, -8);
        // Three, three and one leaves make seven days. SetData pairs leaves with days by index, so
        // the order in which they are found here must be the order of the days.
        var week = Ui.Column(ThreeDays(), ThreeDays(), DailyRewardsItem.Build(Tone.Epic)).Gap(16);
        popup._dailyRewardsItems = week.GetAllInChildren<DailyRewardsItem>();
        var again = Ui.Row(Ui.Icon("Icons/Video", 64), Ui.Number("CALENDAR_AGAIN")).Gap(12);
        return Ui.Column(
                Ui.Column(banner, track),
                week,
                Ui.Button(out popup.AdsRewardBtn, Tone.Primary, again).Width(620)
            )
            .InLanes();

        static Node ThreeDays() =>
            Ui.Row([.. Enumerable.Range(0, 3).Select(_ => DailyRewardsItem.Build(Tone.Danger))]).Gap(16);
    }

    [Template("Popups/DailyRewardsPopup")]
    private static Node Build() => Ui.Popup<DailyRewardsPopup>("CALENDAR_TITLE", Body, columns: 2).Hidden();
}
