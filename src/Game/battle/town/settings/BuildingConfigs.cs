namespace kwb;

/// <summary>Turns the tower and dojo items that the player owns into the settings that this battle builds from.</summary>
public sealed partial class BuildingConfigs : Component
{
    /// <summary>One kind of tower or dojo. Its records are this battle's own copies, so runes may change them.</summary>
    public sealed class BuildingSetting
    {
        public required ActiveSkill activeSkill;
        public required List<BuildingData> buildingData;
        public readonly BuildingStatsHolder statHolder = new();

        /// <summary>Set for a dojo whose crews fight with a gun.</summary>
        public Weapon? weapon;
        public required EquipmentData equipedData;
        public BUILDING_TYPE type;
    }

    public static BuildingConfigs ShareInstance => Scene.Sole<BuildingConfigs>()!;

    [Transient]
    public readonly NanoHealth nano_health = new();

    /// <summary>By skill id.</summary>
    [Transient]
    public readonly Dictionary<int, BuildingSetting> buildingDictionary = [];

    /// <summary>The names of the stat runes applied so far.</summary>
    [Transient]
    public readonly List<string> applied_equipment = [];

    /// <summary>The open menu belongs to the main base.</summary>
    [Transient]
    public bool isMainBase;

    /// <summary>What may be built, in the order of the player's items.</summary>
    [Transient]
    public List<SkillData> tower_skills = [],
        dojo_skills = [];

    /// <summary>The owned items of one type, in the profile's order.</summary>
    public static IEnumerable<EquipmentData> OwnedItems(EquipmentType type) =>
        OwnedItems().Where(item => item.equipmentType == type);

    /// <summary>One item for each building, in its first copy's place: the equipped copy, or else the strongest.</summary>
    public static IEnumerable<EquipmentData> OwnedItems() =>
        OwnedCopies()
            .GroupBy(item => item.equipmentId)
            .Select(copies =>
                copies.MaxBy(item => (BuildingMetaHelper.BuildingsEquipmentSlot.ContainsValue(item), item.Might))!
            );

    /// <summary>
    /// No battle uses its level, since it takes another copy. All copies draw on the same fragments, so none are to be spent
    /// on this one. A screen may hold the item of an earlier profile.
    /// </summary>
    public static bool IsSpare(EquipmentData item) =>
        item.IsOwned && OwnedItems().All(used => used.dataId != item.dataId);

    public static IEnumerable<EquipmentData> OwnedCopies() =>
        (GameDataManager.LoginData?.equipmentDataResponse?.equipmentDatas ?? []).Where(item =>
            item.equipmentType.IsBuilding
        );

    /// <summary>The battle builds from the items as the profile now has them, and lists them in its order.</summary>
    public bool IsUpToDate =>
        buildingDictionary
            .Values.Select(setting => StrengthOf(setting.equipedData))
            .SequenceEqual(OwnedItems().Where(item => SkillOf(item) is not null).Select(StrengthOf));

    public void Init(int stage_ID) => Setup();

    public void Setup()
    {
        SetupBuildingGroup();
        UpdateTalentTreeValues();
        ListSkills();
    }

    public void UpdateTalentTreeValues()
    {
        foreach (var stats in buildingDictionary.Values.Select(setting => setting.statHolder))
        {
            stats[BuildingStatType.MaxHP].UpdateTalentTreeValue(TalentHelper.GetStat(StatTypeTalent.Hp) / 100f);
            stats[BuildingStatType.Damage].UpdateTalentTreeValue(TalentHelper.GetStat(StatTypeTalent.Atk) / 100f);
            stats[BuildingStatType.Armor].UpdateTalentTreeValue(TalentHelper.GetStat(StatTypeTalent.Armor) / 100f);
        }
    }

    /// <summary>Takes in the talents, for the buildings already standing too.</summary>
    public void ReloadTalents()
    {
        UpdateTalentTreeValues();
        Town.Refresh();
    }

    /// <summary>Takes in an item that changed level in the lobby, for the buildings already standing too.</summary>
    public void ReloadMetaData(EquipmentData item)
    {
        if (SettingOf(item) is not { } setting || setting.equipedData.dataId != item.dataId)
            return;
        TakeIn(setting, item);
        Town.Refresh();
    }

    /// <summary>
    /// The same for all items and their order, after merges and changes of the loadout. False when a kind is new or gone,
    /// or has lost a perk: only a battle that is loaded afresh can be without what a perk has done to it.
    /// </summary>
    public bool ReloadItems()
    {
        var items = OwnedItems().Where(item => SkillOf(item) is not null).ToList();
        if (items.Count != buildingDictionary.Count || !items.TrueForAll(KeepsPerks))
            return false;
        var settings = items.ConvertAll(item => SettingOf(item)!);
        buildingDictionary.Clear();
        settings.ForEach(setting => buildingDictionary[setting.activeSkill.id] = setting);
        ListSkills();

        // Only now, because some runes reach every tower or every dojo.
        items.ForEach(item => TakeIn(SettingOf(item)!, item));
        Town.Refresh();
        return true;

        bool KeepsPerks(EquipmentData item) =>
            SettingOf(item) is { equipedData.currentLevel: var level }
            && BuildingHelper.ConverToPerk(item.currentLevel) >= BuildingHelper.ConverToPerk(level);
    }

    private void ListSkills()
    {
        tower_skills = InitSkillsFromBuildings(OwnedItems(EquipmentType.Addon_tower));
        dojo_skills = InitSkillsFromBuildings(OwnedItems(EquipmentType.Addon_dojo));
    }

    private BuildingSetting? SettingOf(EquipmentData item) =>
        buildingDictionary.GetValueOrDefault(BuildingHelper.GetSkillIDFromEquipmentID(item.equipmentId));

    private void TakeIn(BuildingSetting setting, EquipmentData item)
    {
        setting.equipedData = item;
        ApplyLevelBonus(setting);
        ApplyStatChange(setting);
        foreach (
            var building in LevelManager.Current.listBuilding.Where(building => building.current_buildding_level > 0)
        )
            BuildingUtils.LoadRarityPrefab(building, item);
    }

    // A difficulty of the last battle may have raised it.
    protected override void OnCreate() => BuildingDojoUtils.valueChange = 1;

    private static (int, Rarity, int) StrengthOf(EquipmentData item) =>
        (item.equipmentId, item.currentRarity, item.currentLevel);

    private static ActiveSkill? SkillOf(EquipmentData item) =>
        BuildingHelper.FindActive(BuildingHelper.GetSkillIDFromEquipmentID(item.equipmentId));

    private static List<SkillData> InitSkillsFromBuildings(IEnumerable<EquipmentData> items) =>
        [.. items.Select(SkillOf).OfType<SkillData>()];

    private void SetupBuildingGroup()
    {
        foreach (var item in OwnedItems())
        {
            if (SkillOf(item) is not { } skill)
                continue;
            var rows = GameDataManager.buildingDatas.RowsOf((int)BuildingHelper.getBuildingTypeFromSkillID(skill.id));
            var weapon = GameDataManager.buildingWeapons.weapons.Find(weapon => weapon.id == skill.id);
            ApplyLevelBonus(
                buildingDictionary[skill.id] = new BuildingSetting
                {
                    activeSkill = skill.Copy(),
                    buildingData = rows.ConvertAll(row => row.Copy()),
                    weapon = weapon is null ? null : WireJson.Clone(weapon),
                    equipedData = item,
                    type = item.equipmentType == EquipmentType.Addon_tower ? BUILDING_TYPE.TOWER : BUILDING_TYPE.DOJO,
                }
            );
        }

        // Only now, because some runes reach every tower or every dojo.
        foreach (var setting in buildingDictionary.Values)
            ApplyStatChange(setting);
    }

    private static void ApplyLevelBonus(BuildingSetting setting)
    {
        foreach (var bonus in setting.equipedData.levelBonus ?? [])
        {
            BuildingStatType? stat = bonus.type switch
            {
                StatType.BulletDamage => BuildingStatType.Damage,
                StatType.MaxHP => BuildingStatType.MaxHP,
                StatType.Armor => BuildingStatType.Armor,
                _ => null,
            };
            if (stat is not null)
                setting.statHolder[stat.Value].UpdateBaseValue(bonus.value);
        }
    }
}
