namespace KWB.Building;

public sealed partial class LevelManager
{
    /// <summary>World units by which a plot may have moved on its map since a battle was saved.</summary>
    private const float PlotShift = 4;

    /// <summary>False while a save is being applied, so that half a battle is never stored.</summary>
    public bool isAllowSaveBattleData = true;

    /// <summary>The battle being resumed, or else the one saved last.</summary>
    [Transient]
    public BattleSaveData? _saveBattleData;

    /// <summary>The furthest wave whose day has begun.</summary>
    public int latestDay { get; private set; }

    /// <summary>The last wave that is won for good. Until the next day has counted up, that is the present one.</summary>
    public int FinishedWave => hasDayBegun && Phase != RunPhase.Paid ? currentWave - 1 : currentWave;

    /// <summary>
    /// Stores the battle so that it resumes with the day of the present wave. By night that day stays stored as it was
    /// left, a defeat adds what the hero has learned, and a night that is won for good leads to the next day or, after the
    /// last, to the victory.
    /// </summary>
    public void SaveBattleData()
    {
        if (!isAllowSaveBattleData || Phase is RunPhase.Night or RunPhase.Won)
            return;
        var save = SaveSystem.data;
        save.countRetry = Game.numberRetry;
        save.countRevival = Game.playerReviveChecking.stack;
        save.countBuildingRevival = Game.buildingReviveChecking.stack;
        foreach (var building in listBuilding)
            building.retry_skill_id = building.currentSkill?.id ?? 0;

        _saveBattleData = save.battleSaveData = new BattleSaveData
        {
            exp = Maths.Round(Hero.playerWood.totalWood),
            wave = Maths.Clamp(FinishedWave, 0, totalWave),
            eliteKilled = MapInitializer.instance.eliteKilled,
            bossKilled = MapInitializer.instance.bossKilled,
            mainBuilding = new BulidingSaveData { level = mainBuilding.current_buildding_level },
            listBuildingData = listBuilding.ConvertAll(building => new BulidingSaveData
            {
                level = building.current_buildding_level,
                skillID = building.retry_skill_id,
                x = building.Position.X,
                y = building.Position.Y,
            }),
            townModData = DescribeTownMods(),
            heroSkills = SkillGenerator.Instance.Describe(),
            skillChests = ChestDropController.Instance.SkillChestsOpened,
            shares = RunShares.Describe(),
        };
        SaveSystem.Save();
        if (nightMode)
            BattlePickups.EndNight();
    }

    // Saves from before there was this share were all made by day.
    [RunShare("latest_day")]
    private static RunShare LatestDay() =>
        RunShare.Of<int?>(
            () => Current.latestDay,
            day => Current.latestDay = day ?? (Current._saveBattleData is null ? 0 : Current.currentWave + 1)
        );

    /// <summary>This town has fallen before, in any of its nights.</summary>
    public bool HasLostNight { get; private set; }

    [RunShare("has_lost")]
    private static RunShare HasLost() =>
        RunShare.Of(() => Current.HasLostNight, hasLost => Current.HasLostNight = hasLost);

    [RunShare("night_lost")]
    private static RunShare NightLost() =>
        RunShare.Of(
            () => Current.Phase is RunPhase.Lost or RunPhase.Reopening,
            isLost =>
                (Current.Phase, Current.loseAutoSpawnRvSilver) = (
                    isLost ? RunPhase.Reopening : RunPhase.Opening,
                    isLost
                )
        );

    private static TownModSaveData DescribeTownMods()
    {
        var mods = TownModManager.Instance;
        return new TownModSaveData
        {
            exp = Hero.playerXP.totalXP,
            level = Hero.playerXP.level,
            countTownModEpic = mods.countEpic,
            countTownModLegend = mods.countLegend,
            countUpgraded = TownModGlobalDmgPerUpgradeRune.upgradeCount,
            picked_ids = [.. mods.pickedDict.Keys.Select(mod => mod.id)],
            pickedd_waves = [.. mods.pickedDict.Values],
            thisWaveTownmod = [.. mods.listTownModThisWave.Keys.Select(mod => mod.id)],
            thisWaveCosts = [.. mods.listTownModThisWave.Values],
        };
    }

    /// <summary>
    /// The map may have changed since. A plot that has moved far is known by its place in the map's order, and what has lost
    /// its plot is paid back.
    /// </summary>
    private void RestoreBuildings(List<BulidingSaveData> saved)
    {
        List<BuildingBase> plots = [.. listBuilding];
        foreach (var (index, entry) in saved.Index())
        {
            var kind = BuildingHelper.PlotOf(entry.skillID);
            // Earlier versions stored no place, but kept to the map's order.
            var plot = entry.x is null
                ? plots.FirstOrDefault()
                : plots.Find(plot => StoodOn(plot, entry))
                    ?? plots.Find(plot =>
                        plot.trackingID == index
                        && plot.buildingType == kind
                        && !saved.Exists(other => StoodOn(plot, other))
                    );
            if (plot is not null && (kind ?? plot.buildingType) == plot.buildingType)
            {
                plots.Remove(plot);
                plot.LoadData(entry.level, (plot as EquippedBuilding)?.OwnedKindFor(entry.skillID) ?? entry.skillID);
            }
            else if (kind is { } lost)
                Hero.playerWood.SetWood(
                    GameDataManager.buildingDatas.RowsOf((int)lost).Take(entry.level).Sum(row => row.buildingCost)
                );
        }

        static bool StoodOn(BuildingBase plot, BulidingSaveData entry) =>
            entry is { x: { } x, y: { } y } && plot.Position.DistanceTo(new Vector2(x, y)) < PlotShift;
    }

    private void Restore(BattleSaveData saved)
    {
        Hero.playerWood.SetWood(saved.exp);
        isAllowSaveBattleData = false;
        mainBuilding.LoadData(saved.mainBuilding.level, BuildingSkillId.MainBase);
        RestoreBuildings(saved.listBuildingData);
        SkillGenerator.Instance.Restore();
        ChestDropController.Instance.Restore(saved.skillChests);
        TownModManager.Instance.AddPickedModBySaveData(saved.townModData);
        MapInitializer.instance.eliteKilled = saved.eliteKilled;
        MapInitializer.instance.bossKilled = saved.bossKilled;
        RunShares.TakeUp(saved.shares);
        BattlePickups.GiveUpNight();
        isAllowSaveBattleData = true;
    }
}
