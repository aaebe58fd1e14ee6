using static kwb.Data.GameFeatureUnlock;

namespace kwb.Tutorials;

/// <summary>
/// Announces newly opened features and runs the steps of their guides: one a morning, or as the player opens the feature's
/// tab himself.
/// </summary>
public sealed partial class TutorialManager : SingletonMonoDontDestroy<TutorialManager>
{
    private const int RatePromptStage = StageIds.First + 3;

    /// <summary>Raised whenever a feature's state may have changed.</summary>
    public static readonly Signal onUpdateFeatureLockList = new();

    /// <summary>The queue goes on when the lobby's home screen is next shown.</summary>
    [Transient]
    public bool unlockRequireMainMenu;

    /// <summary>The player has closed the guide: its remaining steps pass at once.</summary>
    [Transient]
    public bool isSkipTutorialStep;

    /// <summary>What still waits for its guide.</summary>
    private readonly List<GameFeature> queueUnlocks = [];
    private Action? onEndUnlockFeatureCallback;

    /// <summary>In this scene; the second prompt is for a later one.</summary>
    private bool hasAskedForRating;

    /// <summary>The feature whose announcement or guide is under way.</summary>
    private GameFeature? announced;

    public bool IsAnnouncing => announced is not null;

    /// <summary>
    /// Takes note of what is new, then calls back. The lobby and the battle both ask as a scene opens, and the battle's first
    /// day waits for its callback, so a later call adds to an earlier one.
    /// </summary>
    public void OnCheckUnlockFeature(Action? endUnlockCB = null)
    {
        if (UIUtils.SharedInstance.isPopupActive<MeteorFallPanel>())
        {
            endUnlockCB?.Invoke();
            return;
        }
        onEndUnlockFeatureCallback += endUnlockCB;
        if (IsAnnouncing)
            return;
        var profile = GameDataManager.LoginData;
        profile.gameFeatureList =
        [
            .. (profile.gameFeatureList ?? [])
                .OrderBy(PriorityOf)
                .ThenBy(feature => feature.featureName, StringComparer.Ordinal),
        ];
        queueUnlocks.Clear();
        foreach (var feature in profile.gameFeatureList.Where(entry => entry.featureStatus == GameFeatureStatus.UNLOCK))
        {
            if (!IsAnnounced(feature))
                feature.featureStatus = GameFeatureStatus.UNLOCK_SHOWED;
            else if (FeatureGuides.IsDone(IdOf(feature)))
                GameDataManager.UnlockAndShowedFeature(IdOf(feature));
            else
                queueUnlocks.Add(feature);
        }
        onUpdateFeatureLockList.Invoke();

        // The lobby asks again when its cover has lifted and the new chapter has been announced.
        if (!Lobby.IsOpening || (!Lobby.popupQueue.HoldsFirstDay && !NewFeaturePopup.IsChapterNew))
            ShowFeatureUnlockInQueue();
    }

    /// <summary>Has the next guide wait for a calm moment, once the player is at home.</summary>
    public void ShowFeatureUnlockInQueue()
    {
        if (IsAnnouncing)
            return;
        unlockRequireMainMenu = Lobby.bottomTabGroup.GetCunrrentIndexTab() != BottomTabGroup.Home;
        if (unlockRequireMainMenu)
            return;
        if (queueUnlocks.Count > 0)
            Lobby.popupQueue.Enqueue(PopupTurn.Guides, AnnounceNext, when: () => queueUnlocks.Exists(CanBeFollowed));
        HandleFinalRatePopup();
    }

    /// <summary>The night has begun behind an announcement or a guide, which comes again in the morning.</summary>
    public void BreakOff()
    {
        if (!IsAnnouncing || UIUtils.SharedInstance.isPopupActive<RatePopup>())
            return;
        StopAllRoutines();
        Lobby.BlockPanel.Hide();
        Lobby.newFeaturePopup.closeCallback = null;
        Lobby.newFeaturePopup.Hide();
        Lobby.uiTutorial.Drop();
        HideTutorial();
        announced = null;
        OnCheckUnlockFeature();
    }

    /// <summary>Drops whatever the scene leaves unfinished.</summary>
    public void Forget()
    {
        StopAllRoutines();
        queueUnlocks.Clear();
        hasAskedForRating = false;
        (onEndUnlockFeatureCallback, announced, unlockRequireMainMenu) = (null, null, false);
    }

    /// <summary>Called by the shop's crate screens; no guide follows them.</summary>
    public void ShowDynamicTutorial() { }

    protected override void OnFrame()
    {
        if (!IsAnnouncing)
        {
            if (Lobby is { bottomTabGroup.IsTownCovered: true } && queueUnlocks.Find(IsFound) is { } found)
                BeginWhereItWasFound(found);
        }
        else if (Lobby.uiTutorial.active && !CanBeFollowed(announced!))
        {
            // What the hand points at has been done, or its price spent, in another way.
            isSkipTutorialStep = true;
            Lobby.uiTutorial.NextStep();
        }
    }

    private static GameFeatureUnlock IdOf(GameFeature feature) => Enum.Parse<GameFeatureUnlock>(feature.featureName);

    private static bool CanBeFollowed(GameFeature feature) => FeatureGuides.CanBeFollowed(IdOf(feature));

    /// <summary>The player has come to its tab by himself, whichever way, and sees the page.</summary>
    private static bool IsFound(GameFeature feature) =>
        Lobby.bottomTabGroup._bottomTabs.Exists(tab => tab.IsPageOpen && tab.featureUnlock == IdOf(feature));

    private void BeginWhereItWasFound(GameFeature feature)
    {
        queueUnlocks.Remove(feature);
        if (!CanBeFollowed(feature))
        {
            GameDataManager.UnlockAndShowedFeature(IdOf(feature));
            return;
        }
        (announced, isSkipTutorialStep) = (feature, false);
        FeatureGuides.Run(IdOf(feature), () => Run(GoOnAfterPrizes()));
    }

    private void AnnounceNext()
    {
        var feature = announced = queueUnlocks.Find(CanBeFollowed)!;
        queueUnlocks.Remove(feature);
        if (feature.featureName == nameof(UNLOCK_RATING))
            AskForRating();
        else
            Lobby.newFeaturePopup.ShowFeatureUnlock(feature.featureName, () => Run(GoOnAfterPrizes()));
    }

    private static bool IsAnnounced(GameFeature feature) =>
        feature.featureName
            is nameof(UNLOCK_EVOLVE)
                or nameof(UNLOCK_SHOP)
                or nameof(UNLOCK_BUILDING_EQUIPMENT)
                or nameof(UNLOCK_RATING);

    private static int PriorityOf(GameFeature feature) =>
        feature.featureName switch
        {
            nameof(UNLOCK_ROOKIEGIFT) or nameof(UNLOCK_EVOLVE) => 0,
            nameof(UNLOCK_RATING) or nameof(UNLOCK_SERVERLAUNCH) or nameof(UNLOCK_DAILYSHOP) => 1,
            nameof(UNLOCK_SHOP) or nameof(UNLOCK_BUILDING_SHOP) => 3,
            nameof(UNLOCK_EQUIPMENT) or nameof(UNLOCK_BUILDING_EQUIPMENT) => 4,
            nameof(UNLOCK_QUICKEARNING) => 5,
            nameof(UNLOCK_DAILYCHALLENGE) or nameof(UNLOCK_PATROL) => 6,
            nameof(UNLOCK_DAILYMISSIONS)
            or nameof(UNLOCK_DAILYREWARDS)
            or nameof(UNLOCK_MONTHLYCARD)
            or nameof(UNLOCK_DAILYEVENT) => 7,
            _ => 2,
        };

    /// <summary>A guide may end on a prize, which the next announcement must not push aside.</summary>
    private IEnumerator<Wait> GoOnAfterPrizes()
    {
        var popups = UIUtils.SharedInstance;
        do yield return Wait.RealSeconds(0.1f);
        while (
            popups.isPopupActive<ShowRewardItemsPanel>()
            || popups.isPopupActive<ShopOpenPackPanel>()
            || popups.isPopupActive<ShopPackReceivedPanel>()
        );
        announced = null;
        ShowFeatureUnlockInQueue();
        // A guide ends on its own tab, and the day should not begin unseen behind that.
        if (unlockRequireMainMenu)
            Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home).ShowHandTut(true);
    }

    private void AskForRating()
    {
        hasAskedForRating = true;
        UIUtils.SharedInstance.ShowPopup<RatePopup>(popup =>
            popup.SetCloseCallback(() =>
            {
                GameDataManager.UnlockAndShowedFeature(UNLOCK_RATING);
                Run(GoOnAfterPrizes());
            })
        );
    }

    private void HandleFinalRatePopup()
    {
        var asksForRating =
            !hasAskedForRating
            && Prefs.Machine.GetInt(RatePopup.CountKey) == 1
            && GameDataManager.LoginData.dataStage.idStageCurrent == RatePromptStage;
        if (!asksForRating)
        {
            Finish();
            return;
        }
        var popup = UIUtils.SharedInstance.GetPopup<RatePopup>();
        popup.closeCallback = () => this.StartDelayMethod(0.2f, Finish);
        popup.Show();
    }

    private void Finish()
    {
        var callback = onEndUnlockFeatureCallback;
        onEndUnlockFeatureCallback = null;
        Loop.Guard(callback, "After the new features");
    }

    [Template("Managers/TutorialManager")]
    private static Node Build() => new Node(nameof(TutorialManager)).With(new TutorialManager());

    // Nothing in the game calls what follows.

    public bool isFirstTimePlay() =>
        PlayerDataPrefabs.NumberTutBattle == 0
        || (
            AppInfo.Version.Equals("5.1.2", StringComparison.Ordinal) && Prefs.Player.GetInt("AndroidVersion_512") == 0
        );
}
