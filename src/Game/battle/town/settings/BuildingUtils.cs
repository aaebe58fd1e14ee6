namespace kwb;

/// <summary>Level questions, and what moves records, stats, looks and runes onto a building.</summary>
public static class BuildingUtils
{
    public const int MAX_BUILDING_LEVEL = 3;

    public static bool CanUpgrade(BuildingBase building) => building.current_buildding_level < MAX_BUILDING_LEVEL;

    /// <summary>True from the main base's own level up.</summary>
    public static bool IsHigherMainBaseLevel(BuildingBase building) =>
        building.current_buildding_level >= LevelManager.Current.mainBuilding.current_buildding_level;

    public static void ActivePrefabLevel(BuildingBase building, int level)
    {
        for (var i = 0; i < building.levelPrefabs.Count; i++)
            building.levelPrefabs[i].Node.SetActive(i == level);
        Bubble.FitAnew(building);
        building.health.hurtSound = HitAtLevel(SoundName.Building_Get_Hit_lvl_1, level);
    }

    /// <summary>Wood, stone and iron sound different when they are hit.</summary>
    /// <param name="first">The sound of level 1, which those of the higher levels follow.</param>
    public static SoundName HitAtLevel(SoundName first, int level) => first + Math.Max(level - 1, 0);

    public static BuildingConfigs.BuildingSetting? SettingOf(int skill_ID) =>
        BuildingConfigs.ShareInstance.buildingDictionary.GetValueOrDefault(skill_ID);

    public static void InitDataBuilding(BuildingBase building, int skill_ID) =>
        building.buildingData = SettingOf(skill_ID)?.buildingData ?? GameDataManager.buildingDatas.RowsOf(skill_ID);

    public static void UpdateBuildingDatas(BuildingBase building, int skill_ID) =>
        building.buildingData = SettingOf(skill_ID)?.buildingData ?? building.buildingData;

    /// <summary>Every building of a kind shares that kind's stats.</summary>
    public static void UpdateBuildingStats(BuildingBase building, int skill_ID) =>
        building.buildingStats = SettingOf(skill_ID)?.statHolder ?? building.buildingStats;

    /// <summary>Attaches the runes of the item that the building still lacks. False when it is not built from that item.</summary>
    public static bool LoadRarityPrefab(BuildingBase building, EquipmentData item)
    {
        if (BuildingHelper.GetSkillIDFromEquipmentID(item.equipmentId) != building.currentSkill?.id)
            return false;
        var attached = building.Node.GetAllInChildren<BuildingRune>(includeInactive: true);
        foreach (var rune in RunesOf(item))
        {
            if (
                !BuildingConfigs.ShareInstance.applied_equipment.Contains(rune.runeName)
                && !attached.Exists(other => other.runeName == rune.runeName)
            )
                rune.Copy().Attach(building);
        }
        building
            .buildingStats[BuildingStatType.CurrentRarity]
            .UpdateBaseValue(BuildingHelper.ConverToPerk(item.currentLevel));
        return true;
    }

    /// <summary>The stored runes of the tiers that an item has reached, lowest first.</summary>
    public static IEnumerable<BuildingRune> RunesOf(EquipmentData item) =>
        Enumerable
            .Range(0, BuildingHelper.ConverToPerk(item.currentLevel) + 1)
            .Select(tier => Templates.Find(BuildingRuneTemplates.PathOf(item.equipmentId, tier))?.Get<BuildingRune>())
            .OfType<BuildingRune>();

    // Nothing in the game calls what follows.

    public static bool IsMaxLevel(BuildingBase building) => building.current_buildding_level == MAX_BUILDING_LEVEL;
}
