/*
 * Runs the home screen: gives buttons their rules and actions, shows the selected chapter on its
 * plate and queues the greeting popups. The rules are handed over once, on the first frame;
 * HomeButtons then asks them several times a second, so they read the current data at each asking.
 * Enabling the screen deals only with feature guides, the guiding hand and the monthly cards. The
 * popups' conditions are checked at their turn in the lobby's queue, not when they are queued.
 */
namespace kwb.UI;

/// <summary>The lobby's home screen, laid over the town by day: the chapter's plate and the buttons down the sides.</summary>
public sealed partial class MainGameUI : Component
{
    /// <summary>
    /// Offsets from the first chapter's id: a loss at First + 5 makes the offer due, one at First +
    /// 4 does not.
    /// </summary>
    private static readonly int[] EndlessGoodiesStages = [StageIds.First + 1, StageIds.First + 5, StageIds.First + 9];

    public Label nameStageTxt = null!,
        timeSurviveTxt = null!,
        txt_current_wave = null!;
    public Button stageBtn = null!,
        chestBtn = null!,
        myBagBtn = null!,
        startBtn = null!,
        btnMenu = null!;
    public StageBGList stageBgList = null!;
    public HandTutorial handTutorial = null!;
    public Panel MainCampaignPanel = null!;

    /// <summary>The entry popups are still to be queued.</summary>
    public bool requireShowIAPEventOnEnable = true;

    /// <summary>The offer campaigns have been checked for <see cref="CRMLocationCheckEnum"/>.</summary>
    [Transient]
    public bool isShowCRM;

    [Transient]
    public CRMLocationCheckEnum CRMLocationCheckEnum;

    /// <summary>The patrol screen is to open on its quick earnings.</summary>
    [Transient]
    public bool openQuickPatrol;

    /// <summary>
    /// The expiry second itself no longer counts, and using the coupon ends it early.
    /// </summary>
    public static bool HasCoupon => Clock.UnixSeconds < Profile.couponShopExpiry && !Profile.isUseCoupon;

    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>Notes where the player is, for the offer campaigns.</summary>
    public void SetValueCRM(CRMLocationCheckEnum value, bool checkTut) =>
        (CRMLocationCheckEnum, isShowCRM) = (value, false);

    /// <summary>Queues the popups that greet the player. Each decides at its turn, when the lobby's data has come.</summary>
    public void ShowIAPAndEvent()
    {
        // Cleared first, so that OnFirstFrame does not queue the popups a second time if this was
        // called before it.
        requireShowIAPEventOnEnable = false;
        var queue = Lobby.popupQueue;
        queue.Enqueue(PopupTurn.Gifts, ShowLoginGiftPopup);
        queue.Enqueue(PopupTurn.Offers, ShowEndlessGoodiesPopup);
        queue.Enqueue(PopupTurn.Campaigns, ShowCRMPopup);
    }

    /// <summary>Nothing is up that a step of a guide would collide with.</summary>
    public bool CheckLoadTut() =>
        !Lobby.uiTutorial.Node.IsActive
        && !UIUtils.SharedInstance.isPopupActive<MainQuestPopup>()
        && !UIUtils.SharedInstance.isPopupActive<NewFeaturePopup>()
        && !UIUtils.SharedInstance.isPopupActive<LevelUpPanel>()
        && !UIUtils.SharedInstance.isPopupActive<RatePopup>()
        // These wait for their offers active but unseen.
        && !Scene
            .FindAll<Panel>()
            .Exists(popup =>
                popup.active && popup is StarterPackPanel or KickStartPack299Control or KickStartPack499Control
            )
        && !UIUtils.SharedInstance.isPopupActive<ShowRewardItemsPanel>();

    /// <summary>Makes a chapter the selected one, and shows it on the plate.</summary>
    public void UpdateStageUI(Stage stage, int number, bool local = false)
    {
        // After a defeat, ShowCRMPopup hands this stage's id to the campaign check.
        SelectedMap.Stage = stage;
        LOCHelper.SetTextAndLOCFont(nameStageTxt, $"{number}. {Chapters.NameOf(stage.stageID)}");
        var progress = Profile.dataStage;
        // The best wave belongs to the current chapter only. With 7 current and not ended, 7 shows
        // its wave in white, 12.8 rounded down to 12, while 6 shows as cleared in green.
        var isCleared = stage.stageID != progress.idStageCurrent || progress.endStage;
        timeSurviveTxt.Color = isCleared ? new Color(0, 1, 0, 1) : Color.White;
        LOCHelper.SetTextAndLOCFont(
            timeSurviveTxt,
            isCleared
                ? LOCHelper.GetLOCText("GLOBAL_CLEARED")
                : LOCHelper.Format("MENU_EQUIP_BEST_WAVE_0", Maths.Floor(progress.timeSurvived))
        );
        stageBgList.ShowBG(stage.stageID);
    }

    public void SetWaveContent(int current_wave, int total_wave) =>
        LOCHelper.SetTextAndLOCFont(txt_current_wave, LOCHelper.Format("INGAME_WAVE", $"{current_wave}/{total_wave}"));

    public void ShowChestUI() => Lobby.worldMapPanel.SetUIChestReward(false);

    public void UpdateNotification()
    {
        Lobby.OnLoadWorldMap();
        Lobby.buildingListPanel.LoadDataUIBuildingRow();
    }

    public void ShowPatrolUI()
    {
        var lobby = Lobby;
        lobby.loadingPanel.OnLoad();
        // Read and cleared before the data is fetched, so the callback keeps to what was asked for
        // at this opening, and the next one is an ordinary one again.
        var isQuick = openQuickPatrol;
        openQuickPatrol = false;
        lobby.OpenWithAnswer(
            PatrolPanel.Fetch,
            () =>
            {
                var patrol = UIUtils.SharedInstance.GetPopup<PatrolPanel>(show: true);
                patrol.LoadPatrolUI();
                if (isQuick)
                    patrol.popupQuickPatrol.LoadDataQuickEarnings();
                // The guide moves on only once the popup is up and filled.
                lobby.uiTutorial.NextStep();
            }
        );
    }

    /// <summary>
    /// A newly opened feature can make a button due. This is a named method so that OnDestroy can
    /// take the same delegate off the list that OnCreate put it on; otherwise the list would go on
    /// calling a destroyed screen.
    /// </summary>
    public void onCheckUpdateFeatureList() => buttons.Arrange();

    protected override void OnCreate() => TutorialManager.onUpdateFeatureLockList.Add(onCheckUpdateFeatureList);

    protected override void OnEnable()
    {
        var guides = TutorialManager.Instance;
        // A waiting unlock takes precedence: its guide is started after 0.2 seconds, and placing
        // the hand and loading the monthly cards are left out for this enabling.
        if (guides.unlockRequireMainMenu)
        {
            this.StartDelayMethod(0.2f, guides.ShowFeatureUnlockInQueue);
            return;
        }
        if (Prefs.Player.GetInt(BottomTab.SoftTutorialKey) == 1)
            handTutorial.SetPosition(startBtn.Box);
        TitleScreenController.LoadMonthlyCards();
    }

    protected override void OnFirstFrame()
    {
        stageBtn.AddListener(() => Lobby.StageUI.ShowStageUI());
        // A button without a rule is never due, so even one that is always shown needs a rule that
        // answers true.
        chestBtn.Door.ShownWhen(() => true).BadgedWhen(() => WorldMapPanel.HasChestToOpen).Opens(ShowChestUI);
        myBagBtn
            .Door.ShownWhen(() => true)
            .BadgedWhen(() => PlayerDataPrefabs.HasNewChoiceChest)
            .Opens(OnOpenMyBagPopup);
        // Rule and countdown rest on the same expiry, so both end together, unless the coupon is
        // used first.
        couponShopBtn
            .Door.ShownWhen(() => HasCoupon)
            .CountsDownTo(() => Profile.couponShopExpiry)
            .Opens(() => Lobby.ShowpanelByType(ScreenType.GemPackShop));
        FollowEvent(
            serverLaunchChallengeBtn,
            GameFeatureUnlock.UNLOCK_SERVERLAUNCH,
            EventType.ServerLaunchChallenge,
            EventMilestonePopup.GraceSeconds
        );
        // No grace here: button and countdown end with the event's own end date, whereas the
        // launch challenge above adds its GraceSeconds to it.
        FollowEvent(rookieGiftBtn, GameFeatureUnlock.UNLOCK_ROOKIEGIFT, EventType.RookieLoginGifts, 0);
        startBtn.AddListener(Lobby.Hide);
        // Noted before the popups are queued; ShowCRMPopup sets the place anew at its turn, as
        // another may have been noted meanwhile.
        SetValueCRM(CRMLocationCheckEnum.ENTER_MAIN_MENU, false);
        if (requireShowIAPEventOnEnable)
            ShowIAPAndEvent();
    }

    protected override void OnDestroy() => TutorialManager.onUpdateFeatureLockList.Remove(onCheckUpdateFeatureList);

    private static void ShowLoginGiftPopup()
    {
        // The event needs something to claim, its feature has to be open, and the stored number
        // under KEY has to be 0.
        var isDue =
            RewardEvents.AnyClaimable(EventType.RookieLoginGifts)
            && GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_ROOKIEGIFT)
            && Prefs.Player.GetInt(FirstOpenRockie.KEY) == 0;
        if (isDue)
            Lobby.rookieLoginGiftsPopup.Show();
    }

    private static void ShowEndlessGoodiesPopup()
    {
        if (IsEndlessGoodiesDue)
            Lobby.endlessGoodiesPopup.SetUp(GameDataManager.showEndless, null);
    }

    /// <summary>The player has lost one of the chapters at which the endless goodies are offered.</summary>
    public static bool IsEndlessGoodiesDue =>
        GameDataHelper.isUnlocked(EndlessGoodiesData.Gate)
        && Profile.dataStage.countWinLoseStages.Exists(stage =>
            stage.loseTime > 0 && EndlessGoodiesStages.Contains(stage.stageId)
        );

    private void ShowCRMPopup()
    {
        (CRMLocationCheckEnum, isShowCRM) = (CRMLocationCheckEnum.ENTER_MAIN_MENU, true);
        // By now the check is already marked as made, so having no campaigns counts as checked
        // too.
        if (CRMManager.Campaigns is [])
            return;
        // After a defeat the check for the lost chapter goes first and gets Greet as a callback;
        // otherwise Greet runs directly.
        if (GameDataManager.Instance.isDefeat == GameDataManager.StateStatus.Defeat)
            Lobby.crmPopupPanel.CheckCampaignLose(SelectedMap.Stage.stageID, Greet);
        else
            Greet();

        // Reads the place when it runs, not when it is handed over, so a change in between is
        // taken into account.
        void Greet() => Lobby.crmPopupPanel.CheckCampaign(CRMLocationCheckEnum, null);
    }

    private void OnOpenMyBagPopup()
    {
        var bag = Lobby.myBagPopup;
        // Cleared on the tap, without waiting for the answer, so the button's badge goes at the
        // next asking even if the request fails.
        PlayerDataPrefabs.HasNewChoiceChest = false;
        // The request and the delayed opening below do not wait for each other: the lines may
        // arrive before or after the bag is shown.
        Protocol_Set.Protocol_GetMyBag_Request(
            answer =>
            {
                // The answer can come after the bag is gone, hence the check here and in the
                // failure case.
                if (bag.IsAlive() && answer.data?.datas is { } lines)
                    bag.SetData(lines);
            },
            () =>
            {
                if (bag.IsAlive())
                    bag.ShowFailure();
            }
        );
        this.StartDelayMethod(
            0.1f,
            () =>
            {
                // An announcement or its guide may have come up since, and only they can be tapped.
                if (!TutorialManager.Instance.IsAnnouncing && !UIUtils.SharedInstance.isPopupActive<NewFeaturePopup>())
                    bag.Show();
            }
        );
    }
}
