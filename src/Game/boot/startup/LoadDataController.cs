using static kwb.LOADING_STEP;

namespace kwb;

/// <summary>
/// Runs the boot: version gate, logins and data files, behind a loading bar, and then lets the battle scene in.
/// After a resume it goes on at the first step that is not done.
/// </summary>
public sealed partial class LoadDataController : Component
{
    private const float StartDelay = 0.5f;

    /// <summary>The part of the bar that the steps fill; the scene's load fills the rest.</summary>
    private const float StepsShare = 0.8f;

    /// <summary>Failed downloads are repeated without end; after this many seconds without progress the player is told.</summary>
    private const float StallSeconds = 5;

    public NetworkErrorPanel networkErrorPanel = null!;
    public NoInternetPopup noInternetPopup = null!;
    public Label percentageText = null!;
    public Image percentagImageFill = null!;
    public Label versionTextInfo = null!;
    public Node loadingNote = null!;
    public Node stalledNote = null!;

    /// <summary>The frame-rate monitor and the log viewer, shown against any server but a production one.</summary>
    public Node debugOverlays = null!;

    /// <summary>Seconds before a failed request is repeated, doubled with each further failure.</summary>
    private const float FirstPause = 0.25f,
        LongestPause = 4;

    private readonly HashSet<LOADING_STEP> doneSteps = [];
    private bool isFinishLoadDataFromServer;
    private bool areCompanionsLoaded;
    private bool isStartedGame;

    /// <summary>The gate was asked at least once: from then on a resume continues the boot rather than restart it.</summary>
    private bool allowCheckOnInterupt;

    /// <summary>Their kept copies are read while the boot waits.</summary>
    private DataFile[] files = [];

    private int shownPercent = -1;
    private int stepsSeen;
    private float secondsWithoutProgress;

    private static HalvoTracking Tracking => HalvoTracking.Instance;

    protected override void OnCreate() => Ulmo.Initialize();

    protected override void OnFirstFrame()
    {
        Device.KeepsScreenAwake = true;
        Managers.Wake();
        SaveSystem.Load();
        SetLoadingPercentage(0);
        Tracking.Initialize();
        this.StartDelayMethod(StartDelay, StartGame);
        versionTextInfo.Text = AppInfo.Version;
        Run(LoadBattleScene());
        files = DataFiles.All();
        Array.ForEach(files, file => file.ReadAhead());
    }

    protected override void OnFrame()
    {
        if (isFinishLoadDataFromServer)
            return;
        SetLoadingPercentage(StepsShare * doneSteps.Count / (int)STEP_COUNT);
        WatchForStall();
        if (doneSteps.Count == (int)STEP_COUNT)
            FinishLoading();
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused)
            return;
        if (!allowCheckOnInterupt)
            RestartGame();
        else if (RequireInternet(ReloadData))
            ReloadData();
    }

    /// <summary>A saved battle of the selected stage is resumed; any other makes way for a new session.</summary>
    private static void ChooseBattle()
    {
        // A mode that the game was left in is over, and its screen would only cover the town.
        PlayerDataPrefabs.ShowDailyChallenge = PlayerDataPrefabs.ShowMeteorFall = false;
        var resumes = SaveSystem.data.stageID == SelectedMap.Stage.stageID;
        GameDataManager.Instance.isLoadStageProgress = resumes;
        if (resumes)
        {
            Tracking.game_session_id = Prefs.Player.GetString(HalvoTracking.GameSessionKey);
            // The game may have ended before its very first session came.
            if (Tracking.game_session_id == "")
                Protocol_Set.OpenPlaySession();
            return;
        }
        SaveSystem.Forget();
        Protocol_Set.OpenPlaySession();
    }

    private void WatchForStall()
    {
        var waitsForPlayer = networkErrorPanel.Node.ActiveSelf || noInternetPopup.Node.ActiveSelf;
        secondsWithoutProgress =
            doneSteps.Count == stepsSeen && !waitsForPlayer ? secondsWithoutProgress + Clock.RealDelta : 0;
        stepsSeen = doneSteps.Count;
        stalledNote.SetActive(secondsWithoutProgress > StallSeconds);
        loadingNote.SetActive(!stalledNote.ActiveSelf);
    }

    private void StartGame()
    {
        if (isStartedGame)
            return;
        isStartedGame = true;
        if (!RequireInternet(RestartGame))
            return;
        GameConfigRequest();
        allowCheckOnInterupt = true;
    }

    private void RestartGame()
    {
        isStartedGame = false;
        StartGame();
    }

    private void ReloadData()
    {
        if (!IsDone(GAME_CONFIG))
            GameConfigRequest();
        else if (!isCalledGetUlmoToken)
            LoginToUlmoService();
        else if (!IsDone(LOGIN_ULMO))
            return; // The token is on its way, and its answer carries on.
        else if (!IsDone(LOGIN_ULMO_2))
            LoginToUlmoService2();
        else if (!IsDone(LOGIN_GAMESERVER))
            LoginToGameServer();
        else if (!IsDone(GET_MD5_DATA))
            GetGameDataMD5();
        else
            LoadUnfinishedFiles();
    }

    /// <summary>Without a network, asks the player to try again and answers false.</summary>
    private bool RequireInternet(Action retry)
    {
        if (UtilityGame.IsNoneConnectInternet)
            noInternetPopup.Show(retry);
        else
            noInternetPopup.Hide();
        return !UtilityGame.IsNoneConnectInternet;
    }

    private void OfferRetry(string message, Action retry)
    {
        Log.Warning("The boot stopped: " + message);
        networkErrorPanel.SetData(message, NetworkErrorPanel.NetworkPanelType.RETRY, retryCallback: retry);
    }

    /// <summary>Repeats a failed step, unless a resume has seen to it meanwhile.</summary>
    /// <param name="failures">How often it had failed before; it is given back one higher.</param>
    private void Repeat(LOADING_STEP step, int failures, Action<int> send) =>
        Alarm.After(
            MathF.Min(FirstPause * MathF.Pow(2, failures), LongestPause),
            () =>
            {
                if (!IsDone(step))
                    send(failures + 1);
            },
            realTime: true,
            owner: this
        );

    private bool IsDone(LOADING_STEP step) => doneSteps.Contains(step);

    private void FinishLoading()
    {
        GameDataManager.LoadItemInfoData();
        if (Tracking.isInited)
            Tracking.Track_Client_Download_Resource((int)STEP_COUNT);
        Tracking.Track_1st_Loading_Complete();
        isFinishLoadDataFromServer = true;
        ChooseBattle();
        if (Prefs.Machine.WasLost || Prefs.Player.WasLost)
            Protocol_Set.Instance.TellLost();
        LoadSideKicks();
    }

    /// <summary>The first town is set up before its lobby asks for anything, and would go without them.</summary>
    private void LoadSideKicks() =>
        Protocol_Set.Protocol_GetsideKick_Request(
            GameDataManager.LoginData.token,
            answer =>
            {
                GameDataManager.Instance.sideKickDataRespone = answer;
                LoadMounts();
            },
            () => OfferRetry(LOCHelper.GetLOCText("BOOT_NO_SERVER"), LoadSideKicks)
        );

    private void LoadMounts() =>
        MountsManager.ShareInstance.RefreshData(
            this,
            () => areCompanionsLoaded = true,
            () => OfferRetry(LOCHelper.GetLOCText("BOOT_NO_SERVER"), LoadMounts)
        );

    private void SetLoadingPercentage(float share)
    {
        percentagImageFill.Fill = share;
        var percent = (int)MathF.Round(share * 100);
        if (percent != shownPercent)
            percentageText.Text = LOCHelper.Percent(shownPercent = percent);
    }

    private IEnumerator<Wait> LoadBattleScene()
    {
        yield return Wait.Frame;
        var load = Scene.LoadInBackground(BattleScene.Name);
        yield return Wait.Until(() => areCompanionsLoaded);
        while (!load.IsDone)
        {
            SetLoadingPercentage(StepsShare + (1 - StepsShare) * load.Progress);
            if (load.Progress >= SceneLoad.Held)
            {
                GamePerformanceManager.LoadScene();
                load.Allowed = true;
            }
            yield return Wait.Frame;
        }
    }
}
