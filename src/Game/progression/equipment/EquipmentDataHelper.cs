/*
 * Looks up owned items by instance id and resolves which item sits in which slot.
 * BindEquipmentDatas fills the shared dictionary and gear list from the login data, then binds the
 * slots, which find their items through that dictionary. Call it after the profile's items change,
 * and BindBasicEquipedItems alone when only the worn gear does.
 */
using System.Diagnostics.CodeAnalysis;

namespace kwb.Equipment;

/// <summary>An index of the profile's items, rebuilt whenever the profile is replaced.</summary>
public static class EquipmentDataHelper
{
    /// <summary>
    /// Keyed by dataId, the id of one owned copy, not by equipmentId, which copies share.
    /// </summary>
    public static readonly Dictionary<string, EquipmentData> equipmentDatasDict = [];

    /// <summary>The hero's gear: every owned item but towers and dojos.</summary>
    public static readonly List<EquipmentData> listBasicItems = [];
    /// <summary>
    /// A cache of the worn gear: it follows the profile's slot ids only when BindBasicEquipedItems
    /// runs, while GetEquipedSlot reads them afresh.
    /// </summary>
    public static readonly Dictionary<EquipmentEquipSlot, EquipmentData?> BasicEquipmentSlot = [];

    /// <summary>How to put an item's instance id into the slot for its kind of gear.</summary>
    public static readonly Dictionary<EquipmentType, Action<EquipedData, string>> BasicEquipSetters =
        Enum.GetValues<EquipmentType>()
            .Take(ItemIds.GearKinds)
            .ToDictionary(
                kind => kind,
                kind => (Action<EquipedData, string>)((slots, id) => slots.In((EquipmentEquipSlot)kind) = id)
            );

    private static EquipmentDataResponse? Owned => GameDataManager.LoginData.equipmentDataResponse;

    public static void BindEquipmentDatas()
    {
        equipmentDatasDict.Clear();
        listBasicItems.Clear();
        foreach (var item in Owned?.equipmentDatas ?? [])
        {
            // If an id occurs twice, the later item wins here, though listBasicItems keeps both.
            equipmentDatasDict[item.dataId ?? ""] = item;
            if (item.equipmentType is not (EquipmentType.Addon_tower or EquipmentType.Addon_dojo))
                listBasicItems.Add(item);
        }
        // Must follow the loop, since slot ids are resolved through the dictionary it fills.
        BindBasicEquipedItems();
        BuildingMetaHelper.BindBuildingEquipSlot();
    }

    public static void BindBasicEquipedItems()
    {
        // The position in the list becomes the slot, which holds only while gear slots are
        // numbered from 0 without gaps, ahead of Tower1. Empty slots are written as null, so an
        // item taken off does not linger.
        foreach (var (slot, item) in GetEquipedSlot(addBasic: true, addBuilding: false).Index())
            BasicEquipmentSlot[(EquipmentEquipSlot)slot] = item;
    }

    public static bool TryGetEquipmentData(string? dataId, [NotNullWhen(true)] out EquipmentData? data) =>
        (data = GetEquipmentData(dataId)) != null;

    /// <summary>
    /// Gives null for a missing id and for one that no owned item has.
    /// </summary>
    public static EquipmentData? GetEquipmentData(string? dataId) =>
        string.IsNullOrEmpty(dataId) ? null : equipmentDatasDict.GetValueOrDefault(dataId);

    public static List<EquipmentData> GetAllEquipmentList() => [.. equipmentDatasDict.Values];

    /// <summary>The item in each wanted slot, in the order of <see cref="EquipmentEquipSlot"/>.</summary>
    public static List<EquipmentData?> GetEquipedSlot(bool addBasic, bool addBuilding)
    {
        // Without a profile the ids are blank, and the list still has one entry per wanted slot,
        // null where nothing is found.
        var ids = Owned?.equipedData ?? new();
        return
        [
            .. from slot in Enum.GetValues<EquipmentEquipSlot>()
            where slot < EquipmentEquipSlot.Tower1 ? addBasic : addBuilding
            select GetEquipmentData(ids.In(slot)),
        ];
    }

    public static EquipmentData? GetBasicEquipedData(EquipmentEquipSlot slot) =>
        BasicEquipmentSlot.GetValueOrDefault(slot);

    /// <summary>Some piece of gear is rarer than what its slot holds.</summary>
    public static bool HasBetterFor(EquipmentEquipSlot slot) =>
        listBasicItems.Exists(item =>
            (int)item.equipmentType == (int)slot && !(GetBasicEquipedData(slot)?.currentRarity >= item.currentRarity)
        );

    /// <summary>
    /// Compares instance ids, so a second copy of a worn item does not count as equipped.
    /// </summary>
    public static bool IsEquipped(EquipmentData item) =>
        GetEquipedSlot(addBasic: true, addBuilding: true).Exists(worn => worn?.dataId == item.dataId);

    public static int GetEquipedLevel(EquipmentEquipSlot slot) => GetBasicEquipedData(slot)?.currentLevel ?? 0;
}
