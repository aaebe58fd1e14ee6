namespace KWB.Building;

/// <summary>The wave driver's chores: finding the stage's record, tending the buildings, and reckoning a wave's wood.</summary>
public static class LevelHelper
{
    /// <summary>The tutorial step at which the trader moves in; from the next on, he can be visited freely.</summary>
    private const int TraderTutorialStep = 11;

    public static bool IsTraderIntroduced => PlayerDataPrefabs.NumberTutBattle > TraderTutorialStep;

    /// <summary>The stored record of a stage in the present play mode.</summary>
    public static LevelDataStage FindStage(int stage_id) =>
        GameDataManager.Instance.playMode switch
        {
            PlayMode.GoldMine => GameDataManager.buildingMysteryMineData?.levelDataStage,
            PlayMode.MeteorFall => GameDataManager.meteorFallData?.stageMeteorFall,
            PlayMode.DailyChallenge => GameDataManager.dailyChallengeConfigData?.dailyChallengeMapConfigs.Find(stage =>
                stage.stageID == stage_id
            ),
            _ => GameDataManager.buildingLevelStage.listStages.Find(stage => stage.stageID == stage_id),
        }
        ?? throw new KeyNotFoundException(
            $"There is no stage {stage_id} in the mode {GameDataManager.Instance.playMode}."
        );

    /// <summary>Gives the battle a copy of the stage's record, so that its marks never reach the table.</summary>
    public static void SetLevelData(LevelManager levelmanager, int stage_id, out LevelDataStage data)
    {
        data = GameHelper.Clone(FindStage(stage_id));
        if (StrengthOf(stage_id) is { } strength)
            (data.mainbase_hp, data.mainbase_damage) = (strength.mainbase_hp, strength.mainbase_damage);
        // The first chapter's wood comes with its lesson, which a trial does not give.
        if (GameDataManager.Instance.playMode == PlayMode.Trials && stage_id == StageIds.First)
            data.starExp = FindStage(stage_id + 1).starExp;
    }

    /// <summary>The record that sets the strength of hero and main base: the mine and meteor fall borrow a chapter's.</summary>
    public static LevelDataStage? StrengthOf(int stage_id) =>
        GameDataManager.Instance.playMode == PlayMode.DailyChallenge
            ? FindStage(stage_id)
            : GameDataManager.buildingLevelStage.listStages.Find(stage => stage.stageID == stage_id);

    /// <summary>Lists the map's plots, hidden until <see cref="UnlockBuilding"/> shows them.</summary>
    public static void InitBuildings(LevelManager levelmanager)
    {
        levelmanager.mainBuilding.Show();
        levelmanager.listBuilding = levelmanager
            .Node.GetAllInChildren<BuildingBase>()
            .FindAll(building => building.buildingType != BUILDING_TYPE.MAIN_BASE);
        foreach (var (index, building) in levelmanager.listBuilding.Index())
        {
            building.Hide();
            building.trackingID = index;
            building.InitData();
        }
    }

    /// <summary>Shows the plots, and the trader, that the main base's level allows.</summary>
    public static void UnlockBuilding(LevelManager levelmanager)
    {
        var baseLevel = levelmanager.mainBuilding.current_buildding_level;
        foreach (var building in levelmanager.listBuilding)
        {
            building.Node.SetActive(building.IsUnlocked);
            building.HideBreak();
            if (!building.IsUnlocked)
                continue;
            building.ActiveDemolitionZone(false, false);
            building.ActiveUpgradeZone(!levelmanager.nightMode);
            building.upgradeZone.SetPrice();
        }
        levelmanager.mainBuilding.tradingGroup.Node.SetActive(
            baseLevel >= 1 && PlayerDataPrefabs.NumberTutBattle >= TraderTutorialStep
        );
        GameController.instance.btn_trader.Node.SetActive(
            baseLevel >= 1 && IsTraderIntroduced && levelmanager.CanStartNight && !GameDataManager.IsMeteorFall
        );
    }

    public static void RestoreBuildingsHP(LevelManager levelmanager)
    {
        levelmanager.mainBuilding.RestoreHP();
        foreach (var building in levelmanager.listBuilding)
        {
            building.RestoreHP();
            building.upgradeZone.isLockedbyTutorial = false;
        }
    }

    public static void HideIndicators(LevelManager levelmanager)
    {
        foreach (var zone in levelmanager.spawn_zones)
            zone.HideIndicator();
    }

    public static void HideActionZoneBuildings(LevelManager levelmanager)
    {
        levelmanager.mainBuilding.ActiveUpgradeZone(false);
        foreach (var building in levelmanager.listBuilding)
        {
            building.ActiveUpgradeZone(false);
            building.ActiveDemolitionZone(false, false);
        }
    }

    /// <summary>The wood offered for replaying a wave: more in each third of the stage.</summary>
    public static int CalculateWoodReward(LevelManager levelmanager, int currentWave, int totalWaves) =>
        totalWaves < 1 ? 0
        : currentWave * 3 <= totalWaves ? 200
        : currentWave * 3 <= totalWaves * 2 ? 350
        : 500;

    /// <summary>The wood of a wave's rows alone, which is what the server pays.</summary>
    public static int GetBaseWood(LevelManager levelmanager, int wave) =>
        BattleWoodController.RowWood(levelmanager.levelData, wave);

    /// <summary>The wood of a wave with houses, talents and town mods.</summary>
    public static int GetNextWaveWoodNormal(LevelManager levelmanager, int wave)
    {
        var game = GameController.instance;
        var wood = BattleWoodController.WithTalents(GetBaseWood(levelmanager, wave));
        return Maths.Ceiling((wood * game.woodReward + game.addonWoodFragileFortune) * (1 - game.woodGainReduce));
    }

    /// <summary>What a house's wood comes to with all that raises or cuts the pay of a wave.</summary>
    public static int GetAddedWood(float wood)
    {
        var game = GameController.instance;
        return Maths.Round(wood * game.hero.stats[StatType.Wood_Up].Core * game.woodReward * (1 - game.woodGainReduce));
    }

    /// <summary>What a further share of all wood comes to in the nights that still pay.</summary>
    public static int GetAddedWood(LevelManager levelmanager, float share)
    {
        var stat = GameController.instance.hero.stats[StatType.Wood_Up];
        return Enumerable
            .Range(levelmanager.totalWave - levelmanager.PaysToCome, levelmanager.PaysToCome)
            .Sum(wave => GetAddedWood((GetBaseWood(levelmanager, wave) + stat.Fvalue()) * share / (1 + stat.Pvalue())));
    }

    /// <summary>What the present wave pays once it is won.</summary>
    public static int GetWavePay(LevelManager levelmanager) =>
        levelmanager.WonWood
        ?? GetNextWaveWoodNormal(levelmanager, levelmanager.currentWave) + GameController.instance.addonWoodByTownMod;

    /// <summary>The wave's pay, and what else comes with the morning as things stand now.</summary>
    public static float GetWoodAtDawn(LevelManager levelmanager) =>
        GetWavePay(levelmanager) + GetMorningWood(levelmanager);

    /// <summary>What tolls, interest and the like will pay in the morning by themselves.</summary>
    public static float GetMorningWood(LevelManager levelmanager)
    {
        var total = 0f;
        foreach (var wood in levelmanager.morningWood)
            Loop.Guard(() => total += GameController.instance.playerWood.YieldOf(wood()), "Wood for the morning");
        return total;
    }

    /// <summary>At night, heals the main base and the buildings: all of them, or with a range those near the hero.</summary>
    public static void AutoRegenHPBuliding(LevelManager levelmanager, float regenRate, float range, bool acceptwall)
    {
        if (!levelmanager.nightMode)
            return;
        levelmanager.mainBuilding.RegenHP(regenRate);
        var hero = GameController.instance.player.Position;
        foreach (var building in levelmanager.listBuilding)
        {
            var isNear =
                building.Position.DistanceTo(hero) <= range
                && (acceptwall || building.buildingType != BUILDING_TYPE.WALL);
            if (building.IsActive && (range == 0 || isNear))
                building.RegenHP(regenRate);
        }
    }

    // Nothing in the game calls what follows.

    /// <summary>Takes back what was built since the morning.</summary>
    public static void RollbackBuildings(LevelManager levelmanager)
    {
        if (!GameDataManager.IsMeteorFall)
            levelmanager.mainBuilding.Rollback();
        foreach (var building in levelmanager.listBuilding)
            building.Rollback();
    }
}
