namespace kwb.TitleScreen;

/// <summary>The lobby, which lies over the town by day. Every lobby screen is reached through it.</summary>
public sealed partial class TitleScreenController : StateMachine
{
    private const int ResumeFailuresTolerated = 5;
    private static readonly TimeSpan LongAbsence = TimeSpan.FromMinutes(3);

    /// <summary>Active while the lobby is shown.</summary>
    public Node rootTitleScreen = null!;
    public MainGameUI mainGameUI = null!;
    public PopupQueue popupQueue = null!;
    public BottomTabGroup bottomTabGroup = null!;
    public Header header = null!;
    public ShopPanel shopPanel = null!;
    public BuildingListPanel buildingListPanel = null!;
    public TalentPanel talentPanel = null!;

    /// <summary>The parent of screens that lie over those of the tabs, but under the wallet and the bar.</summary>
    public Node tabPages = null!;
    public ModeChallengePanel modeChallengePanel = null!;

    public Panel modeSelectPanel = null!;
    public TravelPrompt travelPrompt = null!;
    public ShopInsufficientPopup shopInsufficientPopup = null!;
    public UITutorial uiTutorial = null!;
    public BlockInfo blockInfo = null!;

    /// <summary>Unseen, it only keeps taps away.</summary>
    public Panel BlockPanel = null!;

    public LoadingScenePanel loadingScenePanel = null!;
    public CloudPanel cloudPanel = null!;

    /// <summary>The waits for a request, and for a purchase.</summary>
    public LoadingPanel loadingPanel = null!,
        LoadingPurchase = null!;
    public NoInternetPopup noInternetPopup = null!;
    public NetworkErrorPanel networkErrorPanel = null!;
    public ForceQuitPopup forceQuitPopupPanel = null!;

    [Transient]
    public PatrolConfig? patrolConfig;

    [Transient]
    public QuickPatrolConfig? quickPatrolConfig;

    /// <summary>How often in a row the check on resuming has failed.</summary>
    private int retryCount;
    private DateTime lastTimeWake;

    /// <summary>Sends again every request that the error dialog stands for.</summary>
    private Action? resendFailed;

    public static TitleScreenController Instance => Scene.Sole<TitleScreenController>()!;

    public CheckPointChapterData checkPoints { get; } = new();
    public LoadoutWatch loadoutWatch { get; } = new();
    public Button modeSelectStartButton => travelPrompt.travelBtn;
    public float patrol_gold_per_hours => patrolConfig?.gold_per_hours ?? 0;
    public float patrol_exp_per_hours => patrolConfig?.exp_per_hours ?? 0;

    /// <summary>The stage's place in the stage table, from 1; 0 if it is not there.</summary>
    public static int numericalOrder(int id) =>
        GameDataManager.stages.listStages.FindLastIndex(stage => stage.stageID == id) + 1;

    public void Show()
    {
        rootTitleScreen.Show();
        GameController.instance.hud.Show();
        ShowBattleControls();
        mainGameUI.UpdateNotification();
    }

    public void Hide()
    {
        // The keys can walk the hero into the night from behind another tab, or from a list whose choice of a chapter
        // would have the night reported for it.
        bottomTabGroup.SelectBottom(BottomTabGroup.Home);
        TutorialManager.Instance.BreakOff();
        rootTitleScreen.Hide();
        ShowBattleControls();
    }

    /// <summary>After a long absence, gives the server a chance to end a login that is no longer good.</summary>
    public void ResumeGame()
    {
        if (Clock.LocalNow - lastTimeWake <= LongAbsence)
            return;
        Protocol_Set.Protocol_GetProfile_Request(
            GameDataManager.LoginData.token,
            _ => retryCount = 0,
            () =>
            {
                if (++retryCount > ResumeFailuresTolerated && this.IsAlive())
                    OfferRetry(ResumeGame);
            }
        );
    }

    /// <summary>Tells of a failed request. One dialog serves all that fail while it is up, since play may wait on any of them.</summary>
    public void OfferRetry(Action send)
    {
        Protocol_Set.Instance.CloseNotice();
        resendFailed = resendFailed - send + send;
        var (text, title) = Protocol_Set.Instance.Trouble;
        networkErrorPanel.SetData(
            LOCHelper.GetLOCText(text),
            NetworkErrorPanel.NetworkPanelType.RETRY,
            retryCallback: Resend,
            titleKey: title
        );

        void Resend()
        {
            var all = resendFailed;
            resendFailed = null;
            Loop.Guard(all, "A request sent again");
        }
    }

    protected override void OnCreate()
    {
        this.AddObserver(OnChangeLanguea, ButtonLanguageElement.ChangeLangue);
        Clock.Scale = 1;
        lastTimeWake = Clock.LocalNow;
    }

    protected override void OnFirstFrame()
    {
        loadingScenePanel.Show();
        mainGameUI.MainCampaignPanel.Show();
        ChangeState<LobbyInitState>();
        HalvoTracking.Instance.Track_Client_Lobby();
        HalvoTracking.Instance.Track_Client_Reachability_Funnel_FTUE(FUNNEL_DEFAULT_STEP.LOBBY);
        GameDataManager.CheckUpdateUlmoToken();
        CRMManager.Instance.loadingPurchase = LoadingPurchase;
        CRMManager.Instance.blockinfo = blockInfo;
        Protocol_Set.Instance.forceQuitPopup = forceQuitPopupPanel;
        Run(OnLoadCR());
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused)
            lastTimeWake = Clock.LocalNow;
        else if (UtilityGame.IsNoneConnectInternet)
            noInternetPopup.Show(ResumeGame);
        else
        {
            noInternetPopup.Hide();
            ResumeGame();
        }
    }

    protected override void OnDestroy()
    {
        Http.Ended -= NoteUnanswered;
        this.RemoveObserver(OnChangeLanguea, ButtonLanguageElement.ChangeLangue);
        Scene.Sole<TutorialManager>()?.Forget();
    }

    private void ShowBattleControls()
    {
        GameController.instance.topUI.Show();
        mainGameUI.startBtn.Hide();
    }
}
