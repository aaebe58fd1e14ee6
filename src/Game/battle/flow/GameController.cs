namespace kwb.Core;

/// <summary>
/// The one controller of a battle: it runs the battle's states, starts the nights, and is the hub through which the
/// rest of the battle reaches the hero's parts, the screens and the stage-wide modifiers.
/// </summary>
public sealed partial class GameController : StateMachine
{
    private const float FanfareTime = 1.5f;

    // The hero.
    public PlayerController hero = null!;
    public IG_Battle_Bonus battle_bonus_modifier = null!;

    // The screens.
    public Panel hud = null!;
    public TopUI topUI = null!;
    public IG_NotiUI WaveNotiUI = null!;
    public EnemyInfoUI enemyInfoUI = null!;
    public LevelUpUI levelUpUI = null!;
    public PowerupListUI heldSkills = null!;
    public IG_NotiEndGame EndGameNoti = null!;
    public PowerupMenu powerupMenu = null!;
    public Panel powerupMenuPanel = null!;
    public Button powerupRerollButton = null!;
    public ScreenFlash screenFlash = null!;
    public Panel pauseMenu = null!;
    public PausePopup pausePopup = null!;
    public Button pauseResumeButton = null!;
    public InfoMC infoMC = null!;
    public FlashScreen flashScreen = null!;
    public Button startWaveButton = null!;
    public Button btn_trader = null!;
    public IAPInGameOffer iapInGameOffer = null!;
    public MeteorFallController meteorFallController = null!;

    // The tutorials, and their arrows over the start and trader buttons.
    public BattleTutorial battleTutorial = null!;
    public NPCTutorial npcTutorialPanel = null!;
    public MoveTutorialPanel moveTutorialPanel = null!;
    public Node arrowTut = null!;
    public Node arrowTutTrader = null!;

    /// <summary>Retries left in this stage.</summary>
    public int numberRetry;

    /// <summary>The stage is won.</summary>
    public bool endGame => Level is { Phase: RunPhase.Victory };
    public bool debugMode;

    /// <summary>A choice panel is showing; one that opens meanwhile waits its turn.</summary>
    public bool checkPanel;
    private readonly Queue<Panel> waitingPanels = [];

    private Tween? arrowBounce;
    private float? arrowRestY;

    public static GameController instance => Scene.Sole<GameController>()!;

    public Node player => hero.Node;
    public Health playerHealth => hero.playerHealth;
    public PlayerXP playerXP => hero.playerXP;
    public PlayerWood playerWood => hero.playerWood;
    public PlayerGold playerGold => hero.playerGold;

    public bool IsChoosingTownMod => levelUpUI.townModMenuPanel.IsActive;

    public void QueuePanel(Panel panel) => waitingPanels.Enqueue(panel);

    /// <summary>A choice panel or a dialog has closed: the next in line takes its place, unless somebody is speaking.</summary>
    public void ShowNextPanel()
    {
        Panel? panel = null;
        checkPanel = !npcTutorialPanel.Node.IsActive && waitingPanels.TryDequeue(out panel);
        panel?.Show();
    }

    private static LevelManager Level => LevelManager.Current;

    /// <summary>Whether the end screens advertise the super monthly card.</summary>
    public static bool isShowSMC() => false;

    /// <summary>Begins the night. While there is wood for another level of something, the player is asked first.</summary>
    public void AskForNight()
    {
        if (TownSights.IsWoodLeft)
            UIUtils.SharedInstance.ShowPopup<NightQuestion>();
        else
            onStartWave();
    }

    public void onStartWave()
    {
        if (!TitleScreenController.Instance.loadoutWatch.IsReadyForNight())
            return;
        btn_trader.Hide();
        startWaveButton.Hide();
        Run(IEStartWave());
    }

    /// <summary>
    /// Shows the final wave's warning as soon as the dawn's fanfare is over, which it would drown, or the others after
    /// <paramref name="time"/> seconds.
    /// </summary>
    public void ActiveWaveStatus(bool hard_wave, bool final_wave, bool isBoss, float time)
    {
        if (final_wave)
        {
            Level.StartDelayMethod(
                FanfareTime,
                () =>
                {
                    if (!Level.nightMode)
                        Warning().SetupFinalWave();
                }
            );
            return;
        }
        if (hard_wave)
            Level.Tonight.StartDelayMethod(time, () => Warning().SetupHardWave());
        if (isBoss)
            Level.Tonight.StartDelayMethod(time, () => Warning().SetupBossWave());

        static HardWaveWarningPanel Warning() => UIUtils.SharedInstance.GetPopup<HardWaveWarningPanel>(show: true);
    }

    /// <summary>Holds the battle while a rewarded video plays.</summary>
    public void PauseForVideo(string placement, Action onReward)
    {
        // With no video to show neither callback would run, and nothing would end the pause.
        if (!(GameDataManager.LoginData.skipADS || AdsManager.Instance.isRewardedVideoAvailable()))
            return;
        PauseController.SharedInstance.Pause();
        AdsManager.Instance.ShowRewardAds(
            onReward,
            placement,
            () =>
            {
                ChangeState<CombatState>();
                PauseController.SharedInstance.UnPause();
            }
        );
    }

    public void ShowTraderPanel()
    {
        if (Level.nightMode)
            return;
        EndTutInTraderBtn();
        UIUtils.SharedInstance.ShowPopup<TownModTraderPanel>();
    }

    public void StartTutInStartBtn()
    {
        arrowBounce?.Cancel();
        arrowRestY ??= arrowTut.LocalPosition.Y;
        arrowTut.LocalPosition = arrowTut.LocalPosition.WithY(arrowRestY.Value);
        arrowTut.Show();
        arrowBounce = arrowTut.MoveLocalYTo(arrowRestY.Value + 30, 0.5f).PingPong().InRealTime();
    }

    public void EndTutInStartBtn()
    {
        arrowBounce?.Cancel();
        arrowTut.Hide();
    }

    public void EndTutInTraderBtn() => arrowTutTrader.Hide();

    protected override void OnCreate() => CacheConfig.SharedInstance.SetupTraders();

    protected override void OnFirstFrame()
    {
        var lobby = TitleScreenController.Instance;
        lobby.loadingScenePanel.Show();
        ChangeState<InitState>();
        startWaveButton.AddListener(AskForNight);
        btn_trader.AddListener(ShowTraderPanel);
        revivePlayerButton.AddListener(onRevivePlayerButton);
        reviveBuildingButton.AddListener(onReviveBuildingButton);
        CRMManager.Instance.blockinfo = lobby.blockInfo;
        Protocol_Set.Instance.forceQuitPopup = lobby.forceQuitPopupPanel;
        iapInGameOffer.Init();
        Factories.SharedInstance.GotoBattlePhase();
        FollowHero();
    }

    protected override void OnAppPause(bool paused)
    {
        if (GameDataManager.Instance.playMode == PlayMode.DailyChallenge)
            PlayerDataPrefabs.ShowDailyChallenge = !paused;
        else if (GameDataManager.IsMeteorFall)
            PlayerDataPrefabs.ShowMeteorFall = !paused;
        if (paused)
            return;
        var noInternet = TitleScreenController.Instance.noInternetPopup;
        if (UtilityGame.IsNoneConnectInternet)
            noInternet.Show();
        else
            noInternet.Hide();
    }

    /// <summary>In every state: wood is also paid in a pause, and experience still flies in as a town falls.</summary>
    private void FollowHero()
    {
        playerWood.OnWoodChanged.Add(ShowWood);
        playerXP.OnXPChanged.Add(levelUpUI.RefreshLevelInfo);
        playerXP.OnLevelChanged.Add(() =>
        {
            AudioManager.Instance.PlaySound(SoundName.Level_Up);
            levelUpUI.OnLevelUp();
        });
        ShowWood();

        void ShowWood()
        {
            topUI.UpdateWoodText(playerWood.totalWood);
            powerupMenu.RefreshPrice();
        }
    }

    private IEnumerator<Wait> IEStartWave()
    {
        yield return Wait.Until(() => Factories.SharedInstance.IsPoolOnBattle);
        if (!Level.CanStartNight)
            yield break;
        Level.StartNightMode();
        this.PostNotification(Notifications.StartWave);
        Fade(TransitionColorsDayToNight());
    }

    // Nothing in the game calls what follows.

    public Panel? nextPanel => waitingPanels.FirstOrDefault();

    /// <summary>Does nothing: the lesson points at the trader's stall instead.</summary>
    public void StartTutInTraderBtn() { }
}
