/*
 * Holds more hooks with empty bodies, which keep no state and accept null wherever the parameter
 * type allows it. The one method with a result is GetItemCategoryFromItemType, a pure mapping from
 * a resource type to a category name.
 */
namespace kwb.Tracking;

public sealed partial class EventTracking
{
    /// <summary>
    /// Does nothing, so no other hook depends on it having been called.
    /// </summary>
    public void Init() { }

    public void SetUserProperty(string propertiesName, string value) { }

    public void Track_Ad_Rv_Click(string location) { }

    public void Track_Ad_Rv_Success(string location) { }

    public void Track_Tutorial_Start(object? step) { }

    public void TrackHiddenTreasureChest(object? levelId, object? rarity1, object? rarity2) { }

    public void TrackHiddenTreasureChestOpen(object? levelId, object? rarity1) { }

    public void TrackHiddenTreasure(object? levelId, object? shovel_left, object? reward, object? value) { }

    public void Track_Stage_Start(object? stage, object? stageType) { }

    public void Track_Wave_Start() { }

    public void Track_Building_Destroyed(Component? buildingBase, object? type) { }

    public void Track_Player_InGame_Die() { }

    public void Track_Client_Retry_Ingame(object? currencyRevive) { }

    /// <summary>
    /// HalvoTracking has a method of the same name that does act: it remembers each step in the
    /// preferences. Calling this one leaves no such trace.
    /// </summary>
    public void Track_Client_Ingame_Tutorial(object? step) { }

    public void Track_Buy_Resource(object? itemID, object? itemType, object? value, object? iapPackage) { }

    public void Track_Spend_Resource(
        object? itemID,
        object? itemType,
        object? value,
        object? source,
        object? source_id
    ) { }

    public void UpdateUserProperties(LoginData? data) { }

    public void Track_First_Purchase(object? packageID, object? price, string? currencyCode) { }

    public void Track_Chapter_1_Complete() { }

    public void Track_Chapter_2_Complete() { }

    public void Track_Chapter_3_Complete() { }

    public void Track_Client_Evolve(object? typeResource, int level) { }

    public void Track_Client_Tower_Enter_Game(
        object? stage_id,
        object? game_type,
        object? tower_1,
        object? tower_2,
        object? tower_3,
        object? barrack_1,
        object? barrack_2,
        object? barrack_3
    ) { }

    /// <summary>
    /// Gold and Gem give "currency" and Equipment gives "item". A type not listed, including one
    /// added to the enum later, falls through to "consumable" without an error.
    /// </summary>
    public static string GetItemCategoryFromItemType(ResourceType rt) =>
        rt switch
        {
            ResourceType.Gold or ResourceType.Gem => "currency",
            ResourceType.Equipment => "item",
            _ => "consumable",
        };
}
