/*
 * Turns changes to equipment, buildings and tech parts into requests, and hands each answer to the
 * caller's callbacks. Levelling, downgrading and merging equipment go through Waiting, while
 * equipping and the tech part calls do not. Both merges of chosen pieces build their body in
 * Merge, so the order of the pieces decides which one is kept. A tile with a MaterialId other than
 * 0 is sent as that number in text; any other tile must hold an Item, whose dataId is sent.
 */
namespace kwb.Common;

// Equipment, buildings and tech parts.
public partial class Protocol_Set
{
    /// <summary>
    /// Sends the whole layout, all twelve slots, and not just the one that changed. Fill the record
    /// from the current state first, or the other slots go out with old values.
    /// </summary>
    public static void Protocol_UpdateEquipedSlot_Request(
        EquipedData slots,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) =>
        Post(
                "equip_by_slot",
                new
                {
                    weapon = slots.equipedWeapon,
                    armor = slots.equipedArmor,
                    gloves = slots.equipedGloves,
                    necklace = slots.equipedNecklace,
                    belt = slots.equipedBelt,
                    shoes = slots.equipedShoes,
                    addon_tower_1 = slots.equipedTower_1,
                    addon_tower_2 = slots.equipedTower_2,
                    addon_tower_3 = slots.equipedTower_3,
                    addon_dojo_1 = slots.equipedDojo_1,
                    addon_dojo_2 = slots.equipedDojo_2,
                    addon_dojo_3 = slots.equipedDojo_3,
                }
            )
            .Send(success, fail);

    /// <summary>
    /// The body holds only the id: neither the target level nor a price is sent, so the new state
    /// has to be read from the answer.
    /// </summary>
    public static void Protocol_LevelUpEquipment_Request(
        string dataId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("level_up_equipment", new { id = dataId }).Waiting().Send(success, fail);

    public static void Protocol_LevelUpMaxEquipment_Request(
        string dataId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("level_up_max_equipment", new { id = dataId }).Waiting().Send(success, fail);

    public static void Protocol_LevelDownEquipment_Request(
        string dataId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("level_down_equipment", new { id = dataId }).Waiting().Send(success, fail);

    /// <summary>
    /// Takes the same id as downgrade_equipment but has its own address and response type, so the
    /// two calls are not interchangeable.
    /// </summary>
    public static void Protocol_GetRewardDowngrade_Request(
        string dataId,
        Action<GetDowngradeResponse>? success,
        Action? fail = null
    ) => Post("pre_downgrade_equipment", new { id = dataId }).Waiting().Send(success, fail);

    public static void Protocol_SetRewardDowngrade_Request(
        string dataId,
        Action<DowngradeResponse>? success,
        Action? fail = null
    ) => Post("downgrade_equipment", new { id = dataId }).Waiting().Send(success, fail);

    /// <summary>Merges the other tiles into the first.</summary>
    public static void Protocol_MergeEquipment_Request(
        IEnumerable<IItemTile> mergeItems,
        Action<MergeSuccessDataResponse>? success,
        Action? fail = null
    ) =>
        Post(
                "merge_equipment",
                Merge([.. mergeItems.Select(tile => tile.MaterialId != 0 ? $"{tile.MaterialId}" : tile.Item!.dataId)])
            )
            .Waiting()
            .Send(success, fail);

    /// <summary>
    /// The parameter name doubles as the field name in the body, so renaming is_building would
    /// change the request.
    /// </summary>
    public static void Protocol_MergeAllEquipment_Request(
        Action<MergeSuccessDataResponse>? success,
        int is_building,
        Action? fail = null
    ) => Post("merge_all_equipment", new { is_building }).Waiting().Send(success, fail);

    public static void Protocol_GetMyBag_Request(Action<MyBagDataResponse>? success, Action? fail = null) =>
        Get("myBag").Send(success, fail);

    public static void Protocol_GetGadgetsData_Request(Action<GadgetDataResponse>? success, Action? fail = null) =>
        Get("gadgets").Send(success, fail);

    /// <summary>
    /// Both the slot and the id are needed here, whereas un_equip_gadget names the part alone.
    /// </summary>
    public static void Protocol_EquipGadget_Request(
        string slot,
        string id,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("equip_gadget", new { slot, id }).Send(success, fail);

    public static void Protocol_UnEquipGadget_Request(
        string id,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("un_equip_gadget", new { id }).Send(success, fail);

    /// <summary>Merges the other tech parts into the first.</summary>
    public static void Protocol_MergeGadget_Request(
        IEnumerable<Gadget> gadgets,
        Action<MergeGadgetsDataResponse>? success,
        Action? fail = null
    ) => Post("merge_gadget", Merge([.. gadgets.Select(gadget => gadget._id)])).Send(success, fail);

    public static void Protocol_MergeAllGadget_Request(
        Action<MergeGadgetsDataResponse>? success,
        Action? fail = null
    ) => Post("merge_all_gadget").Send(success, fail);

    /// <summary>
    /// The first id is kept and the rest are given up: a, b, c becomes id a with sacrifice b, c. A
    /// single id gives an empty sacrifice, and an empty array throws at ids[0], before anything is
    /// sent.
    /// </summary>
    private static MergeEquipmentRequestData Merge(string[] ids) => new() { id = ids[0], sacrifice = ids[1..] };
}
