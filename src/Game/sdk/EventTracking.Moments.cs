/*
 * Gives the game a fixed set of calls for events that have no effect here: each body is empty, so
 * a call does no more than evaluate its arguments. Nothing is stored or sent, and the calls need
 * no order.
 */
namespace kwb.Tracking;

// Moments that the game marks and nothing listens to.
public sealed partial class EventTracking
{
    /// <summary>
    /// HalvoTracking.Track_Client_Lobby calls this after refreshing its own data. Code added here
    /// would therefore run on each of those lobby reports too.
    /// </summary>
    public void LogEvent(string eventName, Dictionary<string, string>? eventParameters = null) { }

    public void TrackSideKickEarn(object? listSidekick) { }

    public void TrackSideKickChest(object? resource_type, object? chest_type) { }

    public void Track_Earn_Resource(
        object? itemID,
        object? itemType,
        object? value,
        object? source,
        object? source_id
    ) { }

    public void Track_Chapter_Complete(int stageID) { }

    public void Track_Admin_Tool_Campaigns(object? campaignData) { }

    public void Track_Client_Earn_Tower(object? typeTower, object? towerID, string? source) { }

    public void Track_Client_Earn_Equipment(object? typeEquip, object? equipID, string? source) { }

    public void Track_Ops_Campaign_Eligible(object? campaignID, string? campaignName) { }

    public void Track_Client_Iap_Banner(
        object? placement,
        object? bannerAction,
        object? campaignID,
        string? campaignName
    ) { }

    public void Track_Client_Selection_Pack(
        object? pack_id,
        object? price,
        object? slot_index,
        object? slot_item,
        object? slot_item_value
    ) { }
}
