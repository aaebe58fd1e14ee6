/*
 * Fetches and buys the timed offers, opens choice chests and handles campaigns. An offer is read
 * with Get and bought with Grant at the same address, so the pair must be kept in step. A campaign
 * purchase is put together by hand instead, joining the campaign and pack ids with PurchaseIds.
 * Its chosen items are added only when the list has entries: items 1 and 3 give the text [1,3],
 * while a null or empty list leaves items_index out.
 */
namespace kwb.Common;

// The timed offers, the choice chest and the campaigns.
public partial class Protocol_Set
{
    /// <summary>
    /// The check flag is passed on as it is, and the same pattern holds for the other offers that
    /// take one.
    /// </summary>
    public static void Protocol_GetPurpleGauntlet_Request(
        bool check,
        Action<PurpleGauntletDataResponse>? success,
        Action? fail = null
    ) => Get("purple_gauntlet", new { check }).Send(success, fail);

    /// <summary>
    /// The caller picks the response type through its success callback. When null is passed for
    /// success, T has to be written out, since nothing is left to infer it from.
    /// </summary>
    public static void Protocol_BuyPurpleGauntlet_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("purple_gauntlet").Waiting().Send(success, fail);

    public static void Protocol_GetOutOfGold_Request(
        bool check,
        Action<OutOfGoldDataResponse>? success,
        Action? fail = null
    ) => Get("out_of_gold", new { check }).Send(success, fail);

    public static void Protocol_BuyOutOfGold_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("out_of_gold").Waiting().Send(success, fail);

    public static void Protocol_GetNeedMoreUpgrade_Request(
        bool check,
        Action<NeedMoreUpgradeDataResponse>? success,
        Action? fail = null
    ) => Get("need_more_upgrade", new { check }).Send(success, fail);

    public static void Protocol_BuyNeedMoreUpgrade_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("need_more_upgrade").Waiting().Send(success, fail);

    public static void Protocol_GetKS299_Request(
        bool check,
        Action<KickStartPack299DataResponse>? success,
        Action? fail = null
    ) => Get("kick_start_299", new { check }).Send(success, fail);

    public static void Protocol_BuyKS299_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("kick_start_299").Waiting().Send(success, fail);

    public static void Protocol_GetKS499_Request(
        bool check,
        Action<KickStartPack499DataResponse>? success,
        Action? fail = null
    ) => Get("kick_start_499", new { check }).Send(success, fail);

    public static void Protocol_BuyKS499_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("kick_start_499").Waiting().Send(success, fail);

    /// <summary>
    /// The address is survivor_pack, unlike the method's name; the purchase below must use the same
    /// word.
    /// </summary>
    public static void Protocol_GetNewbieUpSale_Request(
        bool check,
        Action<NewbieUpSaleDataResponse>? success,
        Action? fail = null
    ) => Get("survivor_pack", new { check }).Send(success, fail);

    public static void Protocol_BuyNewbieUpSale_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("survivor_pack").Waiting().Send(success, fail);

    public static void Protocol_GetUndoubtedlyNeed_Request(
        bool check,
        Action<StarterPackDataResponse>? success,
        Action? fail = null
    ) => Get("undoubtedly_need", new { check }).Send(success, fail);

    /// <summary>
    /// Takes no check flag, unlike the single kick start packs.
    /// </summary>
    public static void Protocol_GetKSShop_Request(Action<KickStartShopDataResponse>? success, Action? fail = null) =>
        Get("kick_start_shop").Send(success, fail);

    public static void Protocol_BuyKSShop_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("kick_start_shop").Waiting().Send(success, fail);

    public static void Protocol_GetEndlessGoodies_Request(
        Action<EndlessGoodiesDataResponse>? success,
        Action? fail = null
    ) => Get("shop_live_ops").Send(success, fail);

    /// <summary>
    /// One address sells all the packs of this offer, so the pack id in the body is what tells them
    /// apart.
    /// </summary>
    public static void Protocol_BuyEndlessPack_Request<T>(int packId, Action<T>? success, Action? fail = null)
        where T : class => Grant("shop_live_ops", new { pack_id = packId }).Waiting().Send(success, fail);

    /// <summary>
    /// The chest id is part of the address, both here and when the chest is used: chest 4 is read
    /// and opened at choice_chest/4.
    /// </summary>
    public static void Protocol_GetChoiceChest_Request(
        int chestId,
        Action<ChoiceChestDataResponse>? success,
        Action? fail = null
    ) => Get($"choice_chest/{chestId}").Send(success, fail);

    /// <summary>
    /// The chosen items form the whole body. The answer has the same type as the read, so a screen
    /// can redraw from it without asking again.
    /// </summary>
    public static void Protocol_UseChoiceChest_Request(
        ChoiceItemPostData items,
        int chestId,
        Action<ChoiceChestDataResponse>? success,
        Action? fail = null
    ) => Post($"choice_chest/{chestId}", items).Waiting().Send(success, fail);

    /// <summary>
    /// A POST without a body, although its answer is campaign data.
    /// </summary>
    public static void Protocol_PostCRM_Request(Action<CRMCampaignDataResponse>? success, Action? fail = null) =>
        Post("campaign").Send(success, fail);

    /// <summary>The chosen items travel as a JSON array inside a string.</summary>
    public static void Protocol_BuyCRMCampaign_Request(
        int campaignID,
        int packID,
        Action<CRMPopupDataClaimResponse>? success,
        Action? fail = null,
        List<int>? itemIndexList = null
    ) =>
        Post(
                "buy_campaign",
                Joined(
                    new { campaign_id = campaignID, iap_pack_id = packID },
                    PurchaseIds(),
                    itemIndexList is { Count: > 0 } ? new { items_index = WireJson.Write(itemIndexList) } : null
                )
            )
            .Waiting()
            .Send(success, fail);

    /// <summary>
    /// Sent without callbacks, so the caller never learns the outcome. The type argument is written
    /// out because two nulls give the compiler nothing to infer it from.
    /// </summary>
    public static void Protocol_SetTemplateExpire_Request(int template, long expire) =>
        Post("set_template_expire", new { template, expire }).Send<object>(null, null);
}
