using static kwb.Data.EquipmentEquipSlot;

namespace kwb;

/// <summary>Keeps the lobby's six building slots in step with the player's profile.</summary>
public static partial class BuildingMetaHelper
{
    /// <summary>Reads and writes the item id of one slot.</summary>
    public sealed record SlotAccessor(Func<EquipedData, string> Getter, Action<EquipedData, string> Setter);

    /// <summary>The tower and dojo items that the player owns.</summary>
    public static readonly List<EquipmentData> listMetaBuildings = [];
    public static readonly Dictionary<EquipmentEquipSlot, EquipmentData> BuildingsEquipmentSlot = [];

    public static readonly OrderedDictionary<EquipmentEquipSlot, SlotAccessor> BuildingsSlotsAccessors = new(
        from slot in (EquipmentEquipSlot[])[Tower1, Tower2, Tower3, Dojo1, Dojo2, Dojo3]
        select KeyValuePair.Create(slot, new SlotAccessor(ids => ids.In(slot), (ids, id) => ids.In(slot) = id))
    );

    private static EquipedData? Equipped => GameDataManager.LoginData?.equipmentDataResponse?.equipedData;

    public static void BindBuildingEquipSlot()
    {
        listMetaBuildings.Clear();
        listMetaBuildings.AddRange(BuildingConfigs.OwnedCopies());
        BuildingsEquipmentSlot.Clear();
        foreach (var (slot, accessor) in BuildingsSlotsAccessors)
        {
            if (Equipped is { } ids && FindOwned(accessor.Getter(ids)) is { } item)
                BuildingsEquipmentSlot[slot] = item;
        }
    }

    /// <summary>Replaces or clears the slot of the last item; without a last item, fills the first free slot of the new one's kind.</summary>
    public static void HandleEquipChange(
        string? lastItemID,
        string newItemID,
        bool isUnEquip,
        out EquipmentEquipSlot indexSlot
    )
    {
        indexSlot = Tower1;
        if (Equipped is not { } ids)
            return;
        var isDojo = FindOwned(newItemID)?.equipmentType == EquipmentType.Addon_dojo;
        foreach (var (slot, accessor) in BuildingsSlotsAccessors)
        {
            var held = accessor.Getter(ids);
            var matches = string.IsNullOrEmpty(lastItemID)
                ? string.IsNullOrEmpty(held) && isDojo == slot >= Dojo1
                : held == lastItemID;
            if (!matches)
                continue;
            indexSlot = slot;
            accessor.Setter(ids, isUnEquip ? "" : newItemID);
            return;
        }
    }

    private static EquipmentData? FindOwned(string? dataId) =>
        BuildingConfigs.OwnedCopies().FirstOrDefault(item => item.dataId == dataId);
}
