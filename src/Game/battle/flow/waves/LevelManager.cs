namespace KWB.Building;

/// <summary>
/// Drives one stage, from the root of its map: days to build in, nights to survive, and the victory on the day after the
/// last wave.
/// </summary>
public sealed partial class LevelManager : Component
{
    private const float CameraHalfHeight = 30.5f;

    // What the map provides.
    public BuildingMainBase mainBuilding = null!;
    public List<ShowIndicatorEnemy> spawn_zones = [];
    public List<RaidSign> raidSigns = [];
    public List<Node> specialSpawnPoints = [];
    public List<SetUpVisualGate> gates = [];
    public List<Vector2> scenery = [];
    public Node startBioPosition = null!;

    /// <inheritdoc cref="MapFile.lookAhead"/>
    public float lookAhead;
    public Node arrowTut = null!;
    public Node? nextWaveZoneTrigger;
    public Node? redCircleMeteorFall;

    /// <summary>Scenery that a boss bursts out of.</summary>
    public Node? decoHide;
    public Color nightModeColor = Color.White;
    public bool isNightMap;

    public Signal on_start_night_mode_action = new();
    public Signal on_start_daily_mode_action = new();

    /// <summary>A private copy of the stage's record.</summary>
    [Transient]
    public LevelDataStage levelData = null!;

    /// <summary>Every building but the main base, in the map's order.</summary>
    public List<BuildingBase> listBuilding = [];
    public List<BuildingWallTile> listWalls = [];
    public List<BuildingGate> listGates = [];
    public List<WaveSpawn> currentWaveDataSpawn = [];
    public int currentStageID;

    /// <summary>The wave being played or prepared, from 1; 0 before the first day.</summary>
    public int currentWave;
    public int totalWave;

    /// <summary>The main base has fallen, or the stage is won.</summary>
    public bool isEnd => Phase >= RunPhase.Lost;

    // For the end requests.
    public int numberUpgradeMainBuilding => mainBuilding.LevelIndex;
    public int numberBuildBarrackOrTown => LevelsOf<EquippedBuilding>();
    public int numberUpgradeHouse => LevelsOf<BuildingHouse>();

    /// <summary>Seconds of night before the wave may end.</summary>
    public float wait_timer_check_end = 10;

    /// <summary>The wave driver of the running battle; null until its map is placed.</summary>
    public static LevelManager Current => Scene.Sole<LevelManager>()!;

    /// <summary>This day was begun before, and a resume or a retreat has come back to it: it brings no new offers.</summary>
    public bool IsDayContinued { get; private set; }

    /// <summary>The wave's first morning, which is when whatever comes once a wave is paid.</summary>
    public bool IsWaveNew { get; private set; }

    public RunPhase Phase { get; internal set; }

    public bool hasDayBegun => Phase >= RunPhase.Day;

    public LevelState currentState =>
        Phase is >= RunPhase.Night and <= RunPhase.Lost ? LevelState.NIGHT_TIME : LevelState.DAILY_TIME;

    public bool nightMode => currentState == LevelState.NIGHT_TIME;

    /// <summary>The night is won or lost, and the morning has not come yet.</summary>
    public bool IsNightDecided => Phase > RunPhase.Night;

    public bool CanStartNight => Phase == RunPhase.Day;

    public bool IsLastWave => currentWave >= totalWave;

    private static GameController Game => GameController.instance;
    private static PlayerController Hero => Game.hero;
    private static AudioManager Audio => AudioManager.Instance;

    public void SetData(int stageID, BattleSaveData? battleSaveData)
    {
        _saveBattleData = battleSaveData;
        LevelHelper.SetLevelData(this, stageID, out levelData);
        currentStageID = stageID;
        totalWave = levelData.listDataSpawn.Select(row => row.wave).DefaultIfEmpty().Max();
        currentWave = Maths.Clamp(battleSaveData?.wave ?? 0, 0, totalWave);
        gates.ForEach(gate => gate.AwaitFirstOf(levelData.listDataSpawn.Where(row => gate.Bars(ZoneOf(row)))));

        Game.topUI.SetWaveContentActive(true);
        Hero.Position = startBioPosition.Position;
        SideKickManager.Instance.SpawnCrews(startBioPosition.Position);
        mainBuilding.InitData();
        mainBuilding.LoadModeMysteryMine();
        BuildingConfigs.ShareInstance.Init(stageID);
        TownModManager.Instance.StartTownModBattle();
        HideTabsInFirstStage();
    }

    /// <summary>Raises the town, from the save or afresh, and begins the first day.</summary>
    public void ShowMainBuilding()
    {
        CameraMap.instance._camera.HalfHeight = CameraHalfHeight;
        LevelHelper.InitBuildings(this);
        if (_saveBattleData is { } saved)
            Restore(saved);
        else
            FoundTown();

        // The first day waits for the lobby's announcements.
        HideStartUI();
        Game.levelUpUI.RefreshLevelInfo();
        TutorialManager.Instance.OnCheckUnlockFeature(BeginFirstDay);
        if (GameDataManager.IsMeteorFall)
        {
            // Loading adds levels to those that the base has.
            mainBuilding.LoadData(
                BuildingUtils.MAX_BUILDING_LEVEL - mainBuilding.current_buildding_level,
                BuildingSkillId.MainBase
            );
            mainBuilding.Hide();
        }
        LevelHelper.UnlockBuilding(this);
    }

    /// <param name="_continue">See <see cref="IsDayContinued"/>.</param>
    public void StartDailyMode(bool _continue)
    {
        IsDayContinued = _continue;
        PlaySoundPrepare();
        Game.topUI.UpdateGemText();
        currentWave++;
        IsWaveNew = currentWave > latestDay;
        latestDay = currentWave;
        HasLostNight |= Phase is RunPhase.Lost or RunPhase.Reopening;
        (Phase, WonWood) = (currentWave > totalWave ? RunPhase.Victory : RunPhase.Day, null);
        ChestDropController.Instance.BeginDay(IsWaveNew);
        BattleDeeds.BeginDay();
        currentWaveDataSpawn = levelData.listDataSpawn.FindAll(row => row.wave == currentWave);
        Game.topUI.ShowBtnInteractiveNight(false);
        SlowUpdateSystem.Instance.StartDayMode();
        isAllowSaveBattleData = true;
        LevelHelper.HideIndicators(this);
        HideBanner();
        if (Phase == RunPhase.Victory)
        {
            // Open if the game was left before its victory, and has started with it.
            Lobby.Hide();
            WinStage();
        }
        else
            AnnounceDay();

        Game.battleTutorial.CatchUpWithChapter();
        OpenTown();
        HideStartUI();
        Game.battleTutorial.TutorialBattleOnDaily(ShowStartUI);
        RaiseHero(showEffect: false, percent_hp: 1, is_night_mod: false);
        AIPooling.SharedInstance.AddAIsToPoolByWave(currentWaveDataSpawn, seconds => wait_timer_check_end = seconds);
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            mainBuilding.WorkerComeBack();
        if (GameDataManager.Instance.playMode == PlayMode.Trials)
            reviveTrials = 1;

        Game.battleTutorial.TutorialBattleOnTrader(currentWave);
        on_start_daily_mode_action.Invoke();
        foreach (var gate in gates)
            gate.SetGate(currentWave);
        foreach (var building in listBuilding)
        {
            building.Refresh();
            building.hasBeenRevived = false;
        }
        mainBuilding.UpdadteChestOnDailyMode();
        if (!_continue)
        {
            TownModManager.Instance.GetTownModListThisWave();
            SpawnRewardVideoWood();
        }
        SaveBattleData();
        HideTabsInFirstStage();
        Scene.Sole<UltimateSkillController>()?.HideBtnUltimateSkill();
    }

    public void StartNightMode()
    {
        Game.topUI.ShowBtnInteractiveNight(true);
        SaveBattleData();
        rv_silver?.Node.Hide();
        PlaySoundBattle();
        Audio.PlaySound(SoundName.Battle_Start);
        HideTut(true);

        SlowUpdateSystem.Instance.StartNightMode(wait_timer_check_end);
        HalvoTracking.Instance.Track_Client_Start_Wave(LevelHelper.GetNextWaveWoodNormal(this, currentWave));
        nextWaveZoneTrigger?.Hide();
        Game.playerReviveChecking.ResetOnNewWave(1);
        Game.buildingReviveChecking.ResetOnNewWave(99);
        Phase = RunPhase.Night;
        BattlePickups.BeginNight();

        LevelHelper.HideIndicators(this);
        LevelHelper.HideActionZoneBuildings(this);
        ShowState(LOCHelper.GetLOCText("INGAME_WAVE_START"), currentWave);
        MapInitializer.instance.LoadPositionBuffButton(false);
        Lobby.Hide();
        HideStartUI();
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            MinesController.Instance.OreMining();
        on_start_night_mode_action.Invoke();
        if (hasShownMeteorDay)
        {
            Game.meteorFallController.SetupModeMeteorFall();
            redCircleMeteorFall?.Hide();
        }

        if (!Game.battleTutorial.TutorialBattleOnNight())
            StartSpawnEnemy(currentWaveDataSpawn);
        // The first chapter has enough to learn.
        if (currentStageID != StageIds.First)
            Tonight.Run(CrateSpawner.Instance.SupplyNight());
        if (currentWaveDataSpawn.Exists(static row => row.powerups))
            Tonight.Run(PowerupPickup.LayOut());
        Game.iapInGameOffer.Hide();
        Scene.Sole<UltimateSkillController>()?.ShowBtnUltimateSkill();
    }

    /// <summary>After a defeat: replays the present wave from a new morning, with a choice and a trader's stock of its own.</summary>
    public void RetryWave(bool use_gem = false)
    {
        DecideNight(RunPhase.Lost);
        ClearField();
        decoHide?.Show();
        UIUtils.SharedInstance.HidePopup<HardWaveWarningPanel>();
        isStartGame = false;
        currentWave--;
        this.PostNotification(Notifications.WaveRetried);
        if (nightMode)
            Game.StartDailyLight();
        StartDailyMode(false);
    }

    /// <summary>Goes back to the present wave's day as it was left. A night that is decided takes its course.</summary>
    public void Retreat()
    {
        if (Phase == RunPhase.Night)
            ControlMoveScene.LoadMorning();
    }

    /// <summary>Catches up with a victory that came while the pause menu was open.</summary>
    public void CheckWinGameWhenPaugame()
    {
        if (Phase == RunPhase.Victory)
            WinStage();
    }

    /// <summary>A meteor fall ends when the hero and the last building are down, unless what he wears is about to raise him.</summary>
    public void CheckEndGameMeteorFall()
    {
        if (
            GameDataManager.IsMeteorFall
            && Hero.playerHealth is { isDead: true, numberRevive: <= 0 }
            && !listBuilding.Exists(building => building.IsActive && building.current_buildding_level != 0)
        )
        {
            DecideNight(RunPhase.Victory);
            EndStage();
        }
    }

    /// <summary>Shows the victory.</summary>
    public void EndStage() => this.PostNotification(GameTimer.TimeLimitNotification);

    protected override void OnCreate()
    {
        this.AddObserver(StartGameNoti, Notifications.StartWave);
        SlowUpdateSystem.Instance.onGateOpened.Add(MinorCheckEndWave);
    }

    protected override void OnAppQuit() => BattleDeeds.Report();

    private void FoundTown()
    {
        RunShares.TakeUp([]);
        Hero.playerWood.SetWood(levelData.starExp);
        // The first stage teaches building the main base.
        if (Game.upMainBuildingLevel2 || currentStageID != StageIds.First || !GameDataManager.IsCampaign)
            mainBuilding.LoadData(Game.upMainBuildingLevel2 ? 2 : 1, BuildingSkillId.MainBase);
        SaveBattleData();
    }

    private void OpenTown()
    {
        mainBuilding.ReActiveMainBuilding();
        foreach (var building in listBuilding.Prepend(mainBuilding))
        {
            building.lastLevel = building.current_buildding_level;
            building.ActiveUpgradeZone(true);
            if (IsWaveNew && building is BuildingTower tower)
                tower.ModifyTimelyReinforcement = 1;
        }
        LevelHelper.UnlockBuilding(this);
        Hero.OnStartDailyMod();
        LevelHelper.RestoreBuildingsHP(this);
        Game.WithdrawBuildingRevive();
    }

    private void BeginFirstDay()
    {
        // The battle was left between a won night and its morning, before whatever waits for the wave's end had heard of it.
        if (currentWave > 0 && latestDay == currentWave)
            this.PostNotification(Notifications.EndWave);
        if (currentWave > 0 && IsLastWave)
            Run(ReturnToVictory());
        else
            StartDailyMode(latestDay > currentWave && Phase != RunPhase.Reopening);
    }

    /// <summary>The stage was won before the game was left. It ends as soon as the battle can hear of it.</summary>
    private IEnumerator<Wait> ReturnToVictory()
    {
        yield return Wait.Until(() => Game.CurrentState is CombatState);
        StartDailyMode(false);
    }

    /// <summary>Three chapters close with a dialogue, which ends the stage itself.</summary>
    private void WinStage()
    {
        var story = Game.battleTutorial;
        if (!story.TutorialBattleEndChap6() && !story.TutorialBattleEndChap13() && !story.TutorialBattleEndChap18())
            EndStage();
    }

    private int LevelsOf<T>()
        where T : BuildingBase => listBuilding.OfType<T>().Sum(building => building.current_buildding_level);

    /// <summary>Not from a player who has come back to it: the guides of his later features lead to them.</summary>
    private static void HideTabsInFirstStage()
    {
        if (GameDataManager.LoginData.dataStage.idStageCurrent == StageIds.First)
            Lobby.bottomTabGroup.Hide();
    }
}
