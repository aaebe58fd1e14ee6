/*
 * Shows the earnings of the patrol, counts the time since the last claim and sends the claim. The
 * data lives in the lobby, not here: Fetch asks the server and stores the answers there, and
 * Redraw draws from them and restarts the clock routine. A claim goes from ClaimPatrol to
 * GetRewardDataPatrol, which draws the answer at once and then reloads. SetUp wires the town's
 * button and its badge, and keeps the data fresh while the panel is closed.
 */
namespace kwb;

/// <summary>What the patrol has earned while the player was away.</summary>
public sealed class PatrolPanel : Panel, IBrowsingPopup
{
    /// <summary>
    /// The wait must be exceeded, not just reached: at 600 seconds the claim is still shut, at 601
    /// it is open. The badge, Redraw and CountTimeClaim all keep to this.
    /// </summary>
    public const int ClaimAfterSeconds = 600;
    private const string Shoot = "ShootPatrol",
        Move = "Move";

    public Animator player = null!,
        enemy = null!;
    public Label timePatrolText = null!,
        hourlyGoldBonusText = null!,
        hourlyExpBonusText = null!,
        claimText = null!;
    public RewardTiles contentRewardItems = null!;
    public Node nothingYet = null!,
        claimClock = null!;
    public Button quickEarningsBtn = null!,
        claimBtn = null!;

    /// <summary>
    /// The running CoutTimePatrol. Redraw stops it before starting the next, so that two do not
    /// write to the same labels.
    /// </summary>
    private Routine? clock;

    public PopupQuickPatrol popupQuickPatrol => UIUtils.SharedInstance.GetPopup<PopupQuickPatrol>();

    /// <summary>Seconds since the last claim.</summary>
    private static long timeCoutn => Math.Max(0, Clock.UnixSeconds - (Lobby.patrolConfig?.last_received_patrol ?? 0));

    /// <summary>
    /// A claim that is due goes before the quick patrols. Without a patrol config the subtraction
    /// gives null and the comparison is false, so only the quick patrols can then raise a badge.
    /// </summary>
    private static News CurrentNews =>
        Clock.UnixSeconds - Lobby.patrolConfig?.last_received_patrol > ClaimAfterSeconds
            ? News.Gift
            : News.Choice.If(
                GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_QUICKEARNING)
                    && (
                        GameDataManager.LoginData.limit_record?.limit_ads_quick_patrol > 0
                        || Lobby.quickPatrolConfig?.numberQuickPatrol > 0
                    )
            );

    /// <summary>Fetches the quick patrols and then the earnings, for the lobby to keep.</summary>
    public static void Fetch(Action? done = null, Action? failed = null)
    {
        // Held from the start, so that the answers go to the lobby that asked for them.
        var lobby = Lobby;
        // The second request goes out once the first has succeeded, and nothing is stored until
        // both have. A failure of either leaves the old data in place and calls failed.
        Protocol_Set.Protocol_QuickPatrol_Request(
            quick =>
                Protocol_Set.Protocol_GetPatrol_Request(
                    patrol =>
                    {
                        // If the lobby is gone by now, neither done nor failed is called.
                        if (!lobby.IsAlive())
                            return;
                        lobby.quickPatrolConfig = quick.data;
                        lobby.mainGameUI.OnCheckNotiPatrol(patrol);
                        done?.Invoke();
                    },
                    failed
                ),
            failed
        );
    }

    /// <summary>
    /// Needs the panel to be open already, since Redraw returns at once on a closed one.
    /// </summary>
    public void LoadPatrolUI()
    {
        animationPanel();
        Redraw();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    public void ClaimPatrol()
    {
        TutorialManager.Instance.HideTutorial();
        // Success goes to GetRewardDataPatrol; on failure the panel is only reloaded, which brings
        // it back to the server's figures.
        this.SendChange<DataRewardPatrolResponse>(
            Protocol_Set.Protocol_PostPatrol_Request,
            GetRewardDataPatrol,
            () => Reload()
        );
    }

    public void GetRewardDataPatrol(DataRewardPatrolResponse answer)
    {
        Lobby.showRewardItemsPanel.SetData(answer.data.listItems, "RewardPatrol");
        // An answer without a config keeps the old one, so that there is something to draw until
        // the fetch in Reload replaces it.
        Lobby.patrolConfig = answer.data.patrolConfig ?? Lobby.patrolConfig;
        LoadPatrolUI();
        Reload();
        Lobby.OnCheckNotification();
    }

    /// <param name="then">Called if the panel is still open.</param>
    public void Reload(Action? then = null) =>
        Fetch(() =>
        {
            // Redraw checks for itself that the panel is open, but the caller's action needs the
            // check below. No failure handler is passed, so after a failed fetch the panel stays
            // as it is and the action is not called.
            Redraw();
            if (active)
                then?.Invoke();
        });

    public override void Hide()
    {
        // Asked before base.Hide, so that hiding a panel that is already closed does not move the
        // tutorial on.
        if (active)
            Lobby.uiTutorial.NextStep();
        base.Hide();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        claimBtn.AddListener(ClaimPatrol);
        quickEarningsBtn.AddListener(() => popupQuickPatrol.LoadDataQuickEarnings());
    }

    private static string ElapsedText(long seconds) =>
        seconds >= Period.DaySeconds ? LOCHelper.GetLOCText("PATROL_MAX_TIME") : Countdown.Text(seconds);

    private void Redraw()
    {
        if (!active || Lobby.patrolConfig is not { } patrol)
            return;
        hourlyGoldBonusText.Text = LOCHelper.Format("PATROL_PER_HOUR", Lobby.patrol_gold_per_hours);
        hourlyExpBonusText.Text = LOCHelper.Format("PATROL_PER_HOUR", Lobby.patrol_exp_per_hours);
        // A missing list counts as empty and lines of zero are dropped: amounts of 50, 0 and 3
        // give two tiles, while 0 and 0 bring up the text for no earnings.
        var earned = patrol.listItems?.FindAll(line => line.value > 0) ?? [];
        contentRewardItems.Set(earned);
        nothingYet.SetActive(earned is []);
        quickEarningsBtn.Node.SetActive(GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_QUICKEARNING));
        // A missing config matches neither pattern, which leaves the button unusable.
        quickEarningsBtn.SetUsable(
            Lobby.quickPatrolConfig is { numberAdsQuickPatrol: > 0 } or { numberQuickPatrol: > 0 },
            "PATROL_QUICK_NONE"
        );
        claimBtn.Interactable = timeCoutn > ClaimAfterSeconds;
        claimText.Text = LOCHelper.GetLOCText("UI_CLAIM");
        // Text and icon start as they look for an open claim. If it is still shut, the routine
        // started below puts the remaining time and the clock in their place.
        claimClock.Hide();
        clock?.Stop();
        clock = Run(CoutTimePatrol());
    }

    /// <summary>Counts the time on patrol up, and the wait for the claim down.</summary>
    private IEnumerator<Wait> CoutTimePatrol()
    {
        while (true)
        {
            timePatrolText.Text = LOCHelper.Format("MENU_PATROL_PATROL_TIME", ElapsedText(timeCoutn));
            // The button's state doubles as the sign that the wait still runs. After 100 seconds
            // on patrol, 600 - 100 = 500 are left.
            if (!claimBtn.Interactable)
                CountTimeClaim(ClaimAfterSeconds - timeCoutn);
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>
    /// Zero still counts as waiting, in step with the strict test in Redraw. At 601 seconds the
    /// time is -1: the button opens, the clock icon goes and the earnings are fetched anew. The
    /// open button also keeps the next tick from coming here and fetching again.
    /// </summary>
    private void CountTimeClaim(long time)
    {
        claimText.Text = time < 0 ? LOCHelper.GetLOCText("UI_CLAIM") : Countdown.Text(time);
        claimBtn.Interactable = time < 0;
        claimClock.SetActive(time >= 0);
        if (time < 0)
            Reload();
    }

    private void animationPanel()
    {
        // The foe stays hidden until the hero has slid in. Both clips then restart together, and
        // as each lasts 0.7 seconds they stay in step.
        enemy.Hide();
        var hero = player.Node.Box();
        // The slide ends at (-150, -10), where Scenery places the hero, so change the two
        // together.
        Tween
            .Value(new Vector2(-800, -10), new Vector2(-150, -10), 0.1f, place => hero.Offset = place)
            .For(player.Node)
            .InRealTime()
            .OnComplete(() =>
            {
                player.Restart(Shoot);
                enemy.Show();
                enemy.Restart(Move);
            });
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        var home = lobby.mainGameUI;
        home.patrolBtn.Door.ShownWhen(GameFeatureUnlock.UNLOCK_PATROL)
            .Badged(() => CurrentNews)
            .Opens(home.ShowPatrolUI);
        // Fetch only updates the lobby, so an open panel has to be redrawn here.
        lobby.KeepFresh(
            () => Fetch(() => UIUtils.SharedInstance.ActionOn<PatrolPanel>(patrol => patrol.Redraw())),
            GameFeatureUnlock.UNLOCK_PATROL
        );
    }

    [Template("Popups/PatrolPanel")]
    private static Node Build() =>
        Ui.BannerPopup<PatrolPanel>(
            "PATROL_TITLE",
            Scenery,
            patrol =>
                Ui.Column(
                    Ui.Heading(out patrol.timePatrolText).TextScale(0.85f),
                    Ui.Row(
                            Ui.Pill(out patrol.hourlyGoldBonusText, Theme.IconOf(ResourceType.Gold), 300),
                            Ui.Pill(out patrol.hourlyExpBonusText, Theme.IconOf(ResourceType.EXP), 300)
                        )
                        .Gap(60),
                    Ui.Well(
                        Ui.Stack(
                            800,
                            170,
                            RewardTiles.Build(out patrol.contentRewardItems, 160),
                            Ui.Body("PATROL_NOTHING_YET").As(out patrol.nothingYet)
                        )
                    ),
                    Ui.Small("PATROL_RULES"),
                    Ui.Row(
                        Ui.Button(out patrol.quickEarningsBtn, "PATROL_QUICK", Tone.Primary),
                        Ui.Button(
                            out patrol.claimBtn,
                            Tone.Confirm,
                            Ui.Row(
                                    patrol.claimClock = Ui.Icon("Icons/Clock", 60).Hidden(),
                                    Ui.Number(out patrol.claimText).TextScale(1.2f)
                                )
                                .Gap(10)
                        )
                    )
                )
        );

    private static Node Scenery(PatrolPanel patrol)
    {
        // The clips find their nodes by name, so Hero, Shot and Foe must match the names given
        // below. The turns of hero and foe end on the value they began with, which lets the loop
        // close without a jump; the shot flashes at 1 and is gone for the rest.
        var shoot = new Clip(Shoot, 0.7f) { Loop = true }
            .Key("Hero", Channel.Rotation, 6, 0, 0, 0, 6)
            .Key("Shot", Channel.Alpha, 1, 0, 0, 0, 0);
        var move = new Clip(Move, 0.7f) { Loop = true }
            .Key("Foe", Channel.Rotation, -14, 4, -4, 4, -14)
            .Scale("Foe", 0.9f, 1, 1.04f, 1, 0.9f);
        return Ui.Banner(
                "Banner/Night",
                Ui.Stack(
                        240,
                        240,
                        Ui.Icon("Patrol/Hero", 240).Named("Hero"),
                        Ui.Icon("Patrol/Shot", 240).Named("Shot").At(Spot.Centre, 220, -6)
                    )
                    .With(new Animator { Clips = new(shoot), RealTime = true }, out patrol.player)
                    .At(Spot.Centre, -150, -10),
                Ui.Stack(190, 190, Ui.Icon("Patrol/Foe", 190).Named("Foe"))
                    .With(new Animator { Clips = new(move), RealTime = true }, out patrol.enemy)
                    .At(Spot.Centre, 220, -30)
            )
            .Set<Box>(box => box.Clips = true);
    }
}
