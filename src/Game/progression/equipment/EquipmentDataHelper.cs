using System.Diagnostics.CodeAnalysis;

namespace kwb.Equipment;

/// <summary>An index of the profile's items, rebuilt whenever the profile is replaced.</summary>
public static class EquipmentDataHelper
{
    public static readonly Dictionary<string, EquipmentData> equipmentDatasDict = [];

    /// <summary>The hero's gear: every owned item but towers and dojos.</summary>
    public static readonly List<EquipmentData> listBasicItems = [];
    public static readonly Dictionary<EquipmentEquipSlot, EquipmentData?> BasicEquipmentSlot = [];

    /// <summary>How to put an item's instance id into the slot for its kind of gear.</summary>
    public static readonly Dictionary<EquipmentType, Action<EquipedData, string>> BasicEquipSetters = new()
    {
        [EquipmentType.Weapon] = (slots, id) => slots.equipedWeapon = id,
        [EquipmentType.Armor] = (slots, id) => slots.equipedArmor = id,
        [EquipmentType.Necklace] = (slots, id) => slots.equipedNecklace = id,
        [EquipmentType.Belt] = (slots, id) => slots.equipedBelt = id,
        [EquipmentType.Gloves] = (slots, id) => slots.equipedGloves = id,
        [EquipmentType.Shoes] = (slots, id) => slots.equipedShoes = id,
    };

    private static EquipmentDataResponse? Owned => GameDataManager.LoginData.equipmentDataResponse;

    public static void BindEquipmentDatas()
    {
        equipmentDatasDict.Clear();
        listBasicItems.Clear();
        foreach (var item in Owned?.equipmentDatas ?? [])
        {
            equipmentDatasDict[item.dataId ?? ""] = item;
            if (item.equipmentType is not (EquipmentType.Addon_tower or EquipmentType.Addon_dojo))
                listBasicItems.Add(item);
        }
        BindBasicEquipedItems();
        BuildingMetaHelper.BindBuildingEquipSlot();
    }

    public static void BindBasicEquipedItems()
    {
        foreach (var (slot, item) in GetEquipedSlot(addBasic: true, addBuilding: false).Index())
            BasicEquipmentSlot[(EquipmentEquipSlot)slot] = item;
    }

    public static bool TryGetEquipmentData(string? dataId, [NotNullWhen(true)] out EquipmentData? data) =>
        (data = GetEquipmentData(dataId)) != null;

    public static EquipmentData? GetEquipmentData(string? dataId) =>
        string.IsNullOrEmpty(dataId) ? null : equipmentDatasDict.GetValueOrDefault(dataId);

    public static List<EquipmentData> GetAllEquipmentList() => [.. equipmentDatasDict.Values];

    /// <summary>The item in each wanted slot, in the order of <see cref="EquipmentEquipSlot"/>.</summary>
    public static List<EquipmentData?> GetEquipedSlot(bool addBasic, bool addBuilding)
    {
        var slots = Owned?.equipedData ?? new();
        List<string> ids = [];
        if (addBasic)
            ids.AddRange(
                slots.equipedWeapon,
                slots.equipedArmor,
                slots.equipedNecklace,
                slots.equipedBelt,
                slots.equipedGloves,
                slots.equipedShoes
            );
        if (addBuilding)
            ids.AddRange(
                slots.equipedTower_1,
                slots.equipedTower_2,
                slots.equipedTower_3,
                slots.equipedDojo_1,
                slots.equipedDojo_2,
                slots.equipedDojo_3
            );
        return ids.ConvertAll(GetEquipmentData);
    }

    public static EquipmentData? GetBasicEquipedData(EquipmentEquipSlot slot) =>
        BasicEquipmentSlot.GetValueOrDefault(slot);

    /// <summary>Some piece of gear is rarer than what its slot holds.</summary>
    public static bool HasBetterFor(EquipmentEquipSlot slot) =>
        listBasicItems.Exists(item =>
            (int)item.equipmentType == (int)slot && !(GetBasicEquipedData(slot)?.currentRarity >= item.currentRarity)
        );

    public static bool IsEquipped(EquipmentData item) =>
        GetEquipedSlot(addBasic: true, addBuilding: true).Exists(worn => worn?.dataId == item.dataId);

    public static int GetEquipedLevel(EquipmentEquipSlot slot) => GetBasicEquipedData(slot)?.currentLevel ?? 0;
}
