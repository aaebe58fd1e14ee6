using static kwb.Rarity;

namespace kwb.Equipment;

/// <summary>What the merge screen offers for the gear, or for the buildings, as they are owned now. The server has the last word.</summary>
public sealed class MergeRules(bool ofBuildings)
{
    /// <summary>They stop short of <see cref="Legend"/>.</summary>
    public const Rarity FinestBuilding = Epic_3;

    private readonly List<MaterialData> materialDatas =
    [
        .. GameDataManager.LoginData.equipmentDataResponse?.materials ?? [],
    ];

    public List<EquipmentData> Items { get; } =
        ofBuildings
            ? BuildingMetaHelper.listMetaBuildings.FindAll(item => item.currentRarity < FinestBuilding)
            : [.. EquipmentDataHelper.listBasicItems];

    /// <summary>The items that wear the hint, as of the last <see cref="IsMergeAble"/>.</summary>
    public List<EquipmentData> mergeAbleDatas { get; private set; } = [];

    /// <summary>There are three alike for "merge all". An equipped building is not one of them, though it is raised first.</summary>
    public bool mergeableExilentItems { get; private set; }

    /// <summary>Why there is nothing for it. A building in use may still have the two spares that raise it.</summary>
    public string MergeAllRefusal =>
        mergeAbleDatas.Exists(item => item.currentRarity <= Better) ? "MERGE_ALL_BY_HAND" : "MERGE_ALL_NONE";

    public static ConfigMergeRule? RuleFor(EquipmentData target) => RuleFor(target.currentRarity);

    public static ConfigMergeRule? RuleFor(Rarity rarity) =>
        GameDataManager.equipmentMergeRuleData.config.Find(rule => rule.rarity == rarity);

    /// <summary>Whether an ingredient slot, counted from 1, asks for the target's own item.</summary>
    public static bool CheckAlikeItem(int index, int numberItemRequire) => numberItemRequire >= index;

    /// <summary>An equipped building is never an ingredient.</summary>
    public static bool IsReserved(EquipmentData item) =>
        item.equipmentType.IsBuilding && EquipmentDataHelper.IsEquipped(item);

    public static bool IsLocked(EquipmentData item, EquipmentData? target) =>
        item.currentRarity == Legend
        || (target?.currentRarity <= Better && !(AreAlike(item, target) && item.currentRarity == target.currentRarity));

    public bool IsMergeAble()
    {
        mergeAbleDatas = Items.FindAll(item =>
            RuleFor(item) is { } rule && CalculateOptimalIngredientAmount(item, rule) >= rule.requireItemCount
        );
        mergeableExilentItems = mergeAbleDatas.Exists(item => item.currentRarity <= Better && !IsReserved(item));
        return mergeAbleDatas.Count > 0;
    }

    /// <summary>The items and materials that could go into the item.</summary>
    public int CalculateOptimalIngredientAmount(EquipmentData item, ConfigMergeRule rule) =>
        CandidatesFor(item, rule.itemRariryRequire, rule.numberItemRequire != 0)
            .Count(other => other != item && !IsReserved(other)) + (MaterialFor(item)?.quantity ?? 0);

    /// <summary>The target itself is one of them if it has the ingredients' rarity.</summary>
    public List<EquipmentData> CandidatesFor(EquipmentData target, Rarity ruleRarity, bool requiredId)
    {
        var isLow = target.currentRarity <= Better;
        return
        [
            .. Items
                .Where(item => item.currentRarity == ruleRarity && AreOfOneRole(item, target))
                .Where(item => !(requiredId || isLow) || AreAlike(item, target))
                .OrderByDescending(item => (AreAlike(item, target), WinsTie(item))),
        ];

        bool WinsTie(EquipmentData item) =>
            item.currentRarity == target.currentRarity
            && (isLow || (requiredId ? item.isSupper == target.isSupper : item.dataId != target.dataId));
    }

    /// <summary>The last step of a grade takes no material.</summary>
    public MaterialData? MaterialFor(EquipmentData target) =>
        target.currentRarity is Excellent_2 or Epic_3
            ? null
            : MaterialsOf(target.currentRarity, target)
                .FirstOrDefault(row => row.quantity > 0 && (RoleOf(row) == target.Role || RoleOf(row) < 0));

    private static bool AreAlike(EquipmentData one, EquipmentData other) => one.equipmentId == other.equipmentId;

    private static bool AreOfOneRole(EquipmentData one, EquipmentData other) =>
        one.equipmentType == other.equipmentType && one.Role == other.Role;

    private static int RoleOf(MaterialData material) => GameHelper.GetMaterialSubType(material.id);

    private IEnumerable<MaterialData> MaterialsOf(Rarity rarity, EquipmentData item) =>
        materialDatas.Where(row =>
            row.rarity == GameUtilities.ConvertRarityMaterial(rarity) && row.type == item.equipmentType
        );
}
