/*
 * Takes moments from battle, shop, sidekicks and live events, and for nearly all of them just
 * calls UpdateDataCommon and ignores the arguments. Exceptions are the pickup report, which also
 * gives the pickup an id, the lobby report, which also logs an event, and a few hooks with empty
 * bodies. Two helpers turn enum values into names. None of the hooks starts a new purchase flow or
 * changes the battle counters, so they can be called between the steps of either.
 */
namespace kwb.Tracking;

// Moments that the game marks but the service has no event for. They only keep the context fresh for later events.
public sealed partial class HalvoTracking
{
    /// <summary>
    /// Gives null for a value the enum does not define, which a cast from a number can produce;
    /// GetBattleTutorialEnumName relies on this for its "0".
    /// </summary>
    public static string? GetEnumName<T>(T value)
        where T : struct, Enum => Enum.GetName(value);

    /// <summary>"0" for a number that is no step.</summary>
    public static string GetBattleTutorialEnumName(int value) => GetEnumName((BATTLE_TUTORIAL)value) ?? "0";

    public void Track_Client_Lobby()
    {
        UpdateDataCommon();
        EventTracking.instance.LogEvent("client_lobby");
    }

    /// <summary>
    /// Does not clear the wave counters; Track_Client_End_Wave does that.
    /// </summary>
    public void Track_Client_Finish_Wave(int stageID, int currentWave) => UpdateDataCommon();

    /// <summary>
    /// A death alone counts nothing. The revive counters move in Track_Client_Respawn, once the
    /// player comes back.
    /// </summary>
    public void Track_Client_Die() => UpdateDataCommon();

    /// <summary>
    /// EventTracking.Track_InGame_Building_Skill_Up also ends here, so a call can stand for an
    /// upgrade as well as for a new building.
    /// </summary>
    public void Track_Client_Build_Building(Component? buildingBase) => UpdateDataCommon();

    /// <summary>The context id ties the report of a pickup's use to that of its appearance.</summary>
    public void Track_Client_Get_Ingame_Item(Pickup pickup)
    {
        UpdateDataCommon();
        // Just an empty id is filled. A second report of the same pickup keeps the first id,
        // without which the two reports could not be matched.
        if (pickup.contextID == "")
            pickup.contextID = NewContextId();
    }

    /// <summary>
    /// Chosen over the other overload by its second argument. It has no pickup to mark, so no id is
    /// made.
    /// </summary>
    public void Track_Client_Get_Ingame_Item(object? typeItem, double earnAmount) => UpdateDataCommon();

    public void Track_client_select_mod(
        int stageID,
        int currentWave,
        object? TownModDatas,
        object? TownModSelected,
        double exp
    ) => UpdateDataCommon();

    public void Track_Client_My_Mods(object? pickedDict) => UpdateDataCommon();

    public void Track_Client_Reachability_Funnel_FTUE(FUNNEL_DEFAULT_STEP step) => UpdateDataCommon();

    /// <summary>
    /// Leaves context_id_purchase_flow alone, so a buy that follows the click still belongs to the
    /// visit that led to it.
    /// </summary>
    public void Track_Client_Click_Item(
        object? shopId,
        object? itemId,
        object? idGroupId,
        object? itemGroupOrder,
        object? currencyType,
        object? price
    ) => UpdateDataCommon();

    public void Track_Client_Item_Acquired(
        object? shopId,
        object? itemId,
        object? idGroupId,
        object? currencyType,
        object? price
    ) => UpdateDataCommon();

    /// <summary>
    /// Sends no purchase, whatever the status. The purchase event comes from
    /// Track_Client_IAP_Transaction.
    /// </summary>
    public void Track_Client_IAP_Create_Progress(
        object? itemId,
        object? idGroupId,
        object? itemGroupOrder,
        object? price,
        string status,
        object? errorCode,
        string? errorDescription
    ) => UpdateDataCommon();

    /// <summary>
    /// Keeps the current purchase flow. A popup that should open a new one has to go through
    /// Track_Client_Trigger_Iam.
    /// </summary>
    public void Track_Client_Popup(
        string? popup_name,
        string actionType,
        string? screen = null,
        object? campaign_id = null
    ) => UpdateDataCommon();

    public void Track_Client_Enter_Meta(object? metaType, object? enter_type) => UpdateDataCommon();

    public void Track_Client_Sort_Equipments(object? sortType) => UpdateDataCommon();

    public void Track_Client_Equip_Equipment(object? data) => UpdateDataCommon();

    public void Track_Client_Unlock_Meta(object? unlock_feature, int stageId, int stageIndex) => UpdateDataCommon();

    /// <summary>
    /// EventTracking.Track_Tutorial_End forwards its step to this method.
    /// </summary>
    public void Track_Client_Tutorial(object? step) => UpdateDataCommon();

    public void Track_client_Equip_SideKick(
        object? id,
        object? name,
        object? rarity,
        object? type,
        object? atk,
        object? hp,
        object? skill
    ) => UpdateDataCommon();

    public void Track_client_gacha_progression_bar(
        object? gacha_level,
        object? rate_uncom,
        object? rate_better,
        object? rate_epic
    ) => UpdateDataCommon();

    /// <summary>
    /// Most parameters share the type object?, so the compiler does not notice swapped arguments;
    /// check the order or name them when editing a call.
    /// </summary>
    public void Track_client_upgrade_sidekick(
        object? id,
        object? name,
        object? skill,
        object? previous_level,
        object? updated_level,
        object? previous_attack,
        object? updated_attack,
        object? previous_hp,
        object? updated_hp,
        object? previous_passive_effect,
        object? updated_passive_effect,
        object? spend_sidekick_token
    ) => UpdateDataCommon();

    /// <summary>
    /// Matches the upgrade hook up to the last parameter, which is the reward given back instead of
    /// the tokens spent.
    /// </summary>
    public void Track_client_downgrade_sidekick(
        object? id,
        object? name,
        object? skill,
        object? previous_level,
        object? updated_level,
        object? previous_attack,
        object? updated_attack,
        object? previous_hp,
        object? updated_hp,
        object? previous_passive_effect,
        object? updated_passive_effect,
        object? reward
    ) => UpdateDataCommon();

    public void Track_Client_Live_Ops_Task_Complete(string? liveopsName, object? missionGroup, string? missionName) =>
        UpdateDataCommon();

    public void Track_Client_Live_Ops_Token_Earn(string? liveopsName, object? tokenID, double amount, string? source) =>
        UpdateDataCommon();

    public void Track_Client_Live_Ops_Bingo(string? liveopsName, object? cellID) => UpdateDataCommon();

    public void Track_Client_Play_Lottery(object? content, object? ticketId, string? itemName, object? type) =>
        UpdateDataCommon();

    public void Track_Client_Live_Ops_Token_Exchange(
        string? liveopsName,
        object? packID,
        object? itemReceived,
        object? itemAmount
    ) => UpdateDataCommon();

    public void Track_Client_Download_Resource(int step) => UpdateDataCommon();

    /// <summary>
    /// Unlike the progress hook above, this one does not even refresh the common data.
    /// </summary>
    public void Track_Client_Download_Resource_Start(int step) { }

    public void Track_Client_Account_Login_Popup() { }

    /// <summary>
    /// Neither the account type nor the name is read, so nothing of them is kept or sent.
    /// </summary>
    public void Track_Client_Account_Login_Success(string account_type, string account_name) { }

    public void StartToPutRecord(string jsonString) { }
}
