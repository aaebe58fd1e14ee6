namespace kwb;

/// <summary>
/// Starts every battle: places the play mode's map and hands it the stage and the save. From then on it is where the
/// battle finds its wave driver, the stage's multipliers and the tallies that the end requests report.
/// </summary>
public sealed class MapInitializer : Component
{
    private const int StartingRetries = 2;

    /// <summary>The gold chest is enabled.</summary>
    public static bool activeChest;

    public HordeSpawner hordeSpawner = null!;

    /// <summary>The parent of the map.</summary>
    public Node GameLevel = null!;
    public Node? goldChestObject;
    public Button? buffBtn;

    [Transient]
    public LevelManager levelManager = null!;

    /// <summary>The map is placed.</summary>
    public bool Init;
    public bool isShowNewSkill;

    // The stage's factors of enemy hit points and damage.
    public float stageStatsmultiplier = 1;
    public float stageAtkMultiplier = 1;

    public int mobKilled;
    public int eliteKilled;
    public int bossKilled;
    public int numberDesignDrop;
    public int numberEquipmentDrop;
    public int numberEquipmentDropTalent;
    public int numberGadGetDrop;
    public int numberBomb;
    public int numberMagnet;
    public int numberHeart;

    public static MapInitializer instance => Scene.Sole<MapInitializer>()!;

    public GameTimer gameTimer => GameTimer.SharedInstance;
    public int EnemyKilled => mobKilled + eliteKilled + bossKilled;

    /// <summary>Moves the buff button below the next wave's wood line, or up into its place.</summary>
    public void LoadPositionBuffButton(bool checkShowWoodNext) =>
        buffBtn?.Node.LocalPosition = new Vector2(0, checkShowWoodNext ? -120 : -50);

    protected override void OnFirstFrame() => InitMap();

    protected override void OnDisable() => activeChest = false;

    /// <summary>The stored battle, if it is to be resumed and is this one. A save that never saw a day is none.</summary>
    public static BattleSaveData? BattleToResume(int stageID)
    {
        var save = SaveSystem.data;
        var isThisBattle = save.stageID == stageID && save.playMode == GameDataManager.Instance.playMode;
        var battle = save.battleSaveData;
        var hasBegun = battle.mainBuilding.level > 0 || battle.listBuildingData.Count > 0;
        return GameDataManager.Instance.isLoadStageProgress && isThisBattle && hasBegun ? battle : null;
    }

    private struct Tallies
    {
        public int mobs,
            bombs,
            magnets,
            hearts;
    }

    // The kills of elites and bosses have stored keys of their own.
    [RunShare("tallies")]
    private static RunShare ShareTallies() =>
        RunShare.Of(
            () =>
                new Tallies
                {
                    mobs = instance.mobKilled,
                    bombs = instance.numberBomb,
                    magnets = instance.numberMagnet,
                    hearts = instance.numberHeart,
                },
            tallies =>
                (instance.mobKilled, instance.numberBomb, instance.numberMagnet, instance.numberHeart) = (
                    tallies.mobs,
                    tallies.bombs,
                    tallies.magnets,
                    tallies.hearts
                )
        );

    private void InitMap()
    {
        var stage = SelectedMap.Stage;
        var mode = GameDataManager.Instance.playMode;
        var game = GameController.instance;
        stageStatsmultiplier = stage.stageStatsmultiplier > 0 ? stage.stageStatsmultiplier : 1;
        stageAtkMultiplier = stage.stageAtkMultiplier > 0 ? stage.stageAtkMultiplier : 1;

        var map = MapBuilder.Build(MapBuilder.PathOf(mode, LevelHelper.FindStage(stage.stageID).name));
        levelManager = map.Require<LevelManager>();
        levelManager.on_start_daily_mode_action.Add(game.levelUpUI.DayMode);
        levelManager.on_start_daily_mode_action.Add(game.heldSkills.Hide);
        // The day's buttons lie where the cards do.
        levelManager.on_start_daily_mode_action.Add(game.enemyInfoUI.Reset);
        levelManager.on_start_daily_mode_action.Add(static () =>
            TitleScreenController.Instance.mainGameUI.buttons.BeginDay()
        );
        levelManager.on_start_night_mode_action.Add(game.heldSkills.Show);
        GameLevel.AddChild(map);

        var save = SaveSystem.data;
        var resumed = BattleToResume(stage.stageID);
        save.playMode = mode;
        save.stageID = stage.stageID;
        save.battleSaveData = resumed ?? new BattleSaveData();
        SaveSystem.Save();

        game.numberRetry = StartingRetries;
        if (resumed is not null)
        {
            game.playerReviveChecking.stack = save.countRevival;
            game.buildingReviveChecking.stack = save.countBuildingRevival;
            game.numberRetry = save.countRetry;
        }
        levelManager.SetData(stage.stageID, resumed);
        if (resumed is not null)
            HalvoTracking.Instance.Track_Client_Reconnect_Game(stage.stageID, resumed.wave);
        Init = true;
        HalvoTracking.Instance.Track_Client_Reachability_Funnel_FTUE(FUNNEL_DEFAULT_STEP.GAME_ENTER);
    }

    // Nothing in the game calls what follows.

    private const int MaxTalentChests = 2;

    /// <summary>One time in a hundred, drops an equipment chest.</summary>
    public void DropEquipmentEvo(Vector2 position)
    {
        if (
            GameDataManager.Instance.playMode == PlayMode.Trials
            || Chance.Range(0, 100) != 0
            || numberEquipmentDropTalent >= MaxTalentChests
        )
            return;
        if (Templates.Find("Prefab/PF_ChestEquipment")?.CopyHidden() is not { } chest)
            return;
        numberEquipmentDropTalent++;
        chest.Require<RewardPickup>().checkEquipmentDropE = true;
        chest.Position = position;
        chest.Show();
    }

    public void LoadGoldChest()
    {
        if (activeChest && SelectedMap.Stage.stageID != StageIds.First)
            goldChestObject?.Copy(GameController.instance.player.Position + new Vector2(0, 3)).Show();
    }
}
