/*
 * Builds the requests that read, buy and claim the shop's offers. Reads are plain GETs, claims are
 * plain POSTs, and purchases go through Grant, which adds the transaction and context ids of the
 * store's purchase flow to the body. Those ids are read from the tracking state while the request
 * is built, so the flow must have set them before a purchase method is called.
 * Protocol_ShopBuy_Request decides this for itself: it adds the ids when the price is missing or
 * is a store price, and leaves them out for other kinds of price.
 */
namespace kwb.Common;

// The shop and the standing offers. A read with "check" only asks whether the offer is there.
public partial class Protocol_Set
{
    /// <summary>The preference in which a shop item leaves its price id when it starts a store purchase.</summary>
    public const string PendingPriceKey = "packId";

    public static void Protocol_GetShopInfo_Request(Action<ShopDataResponse>? success, Action? fail = null) =>
        Get("shop").Send(success, fail);

    /// <summary>Without a price, it completes the store purchase that was started last.</summary>
    public static void Protocol_ShopBuy_Request<T>(
        PackageType groupId,
        int packId,
        PriceData? priceData,
        Action<T>? success,
        Action? fail,
        bool isLoading = false
    )
        where T : class =>
        Post(
                $"shop/{(int)groupId}/{packId}",
                Joined(
                    new { price_id = priceData == null ? Prefs.Player.GetString(PendingPriceKey) : priceData.dataId },
                    priceData is null or { priceType: CostType.IAP } ? PurchaseIds() : null
                )
            )
            .Waiting(isLoading)
            .Send(success, fail);

    public static void Protocol_GetFirstPurchaseReward_Request(
        Action<ShopDataResponse>? success,
        Action? fail = null
    ) => Get("first-iap").Send(success, fail);

    /// <summary>
    /// T is inferred from the callback, so a caller that passes a bare null has to name the type.
    /// </summary>
    public static void Protocol_ClaimFirstPurchaseReward_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Post("first-iap").Waiting().Send(success, fail);

    /// <summary>
    /// The flag travels in the body although this is a GET, so the URL is the same for both values
    /// of check.
    /// </summary>
    public static void Protocol_GetStarterPack_Request(
        bool check,
        Action<StarterPackDataResponse>? success,
        Action? fail = null
    ) => Get("starter_pack", new { check }).Send(success, fail);

    /// <summary>
    /// With no body of its own, the request consists of the two purchase ids alone, since Joined
    /// skips null parts.
    /// </summary>
    public static void Protocol_ClaimStarterPack_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("starter_pack").Waiting().Send(success, fail);

    public static void Protocol_GetNewStarterPack_Request(
        bool check,
        Action<NewStarterPackDataResponse>? success,
        Action? fail = null
    ) => Get("new_starter_pack", new { check }).Send(success, fail);

    /// <summary>
    /// For pack 3 the body holds pack_id 3, then transaction_id and context_id. A body given to
    /// Grant must not use those two names itself, because a JObject refuses a second property of
    /// the same name.
    /// </summary>
    public static void Protocol_BuyNewStarterPack_Request(
        int packID,
        Action<ClaimNewStarterPackResponse>? success,
        Action? fail = null
    ) => Grant("new_starter_pack", new { pack_id = packID }).Waiting().Send(success, fail);

    /// <summary>
    /// Carries no purchase ids, as it claims one day of a pack and buys nothing. The day is sent as
    /// given, without a range check.
    /// </summary>
    public static void Protocol_ClaimNewStarterPack_Request(
        int packID,
        int dayCount,
        Action<ClaimNewStarterPackResponse>? success,
        Action? fail = null
    ) => Post("claim_new_starter_pack", new { pack_id = packID, day = dayCount }).Send(success, fail);

    public static void Protocol_DailyDiscount_Request(Action<DailyDiscountRespone>? success, Action? fail = null) =>
        Get("daily_discount").Send(success, fail);

    public static void Protocol_BuyDailyDiscount_Request(
        int id,
        Action<DailyDiscountReturn>? success,
        Action? fail = null
    ) => Grant("daily_discount", new { pack_id = id }).Send(success, fail);

    /// <summary>
    /// The name suggests a text, but the milestone is a number and is sent as one.
    /// </summary>
    public static void Protocol_ClaimDailyDiscountMilestone_Request(
        int taskName,
        Action<GetMilestoneRewardRespone>? success,
        Action? fail = null
    ) => Post("claim_total_days", new { task_name = taskName }).Waiting().Send(success, fail);

    public static void Protocol_MonthlyCard_Request(Action<IAPMonthlyCardDataResponse>? success, Action? fail = null) =>
        Get("monthly_card").Send(success, fail);

    public static void Protocol_BuyMonthlyCard_Request(
        int id,
        Action<MonthlyCardRewardResponse>? success,
        Action? fail = null
    ) => Grant("monthly_card", new { pack_id = id }).Send(success, fail);

    /// <summary>
    /// Differs from the purchase in its path and in lacking the purchase ids; the pack_id and the
    /// answer type are the same.
    /// </summary>
    public static void Protocol_ClaimMonthlyCard_Request(
        int id,
        Action<MonthlyCardRewardResponse>? success,
        Action? fail = null
    ) => Post("claim_monthly_card", new { pack_id = id }).Send(success, fail);

    /// <summary>
    /// The path names no offer, so the screen value in the body has to say which one the reward
    /// belongs to.
    /// </summary>
    public static void Protocol_GemAdsMonthlyCard_Request(
        Action<GemRewardMonthlyCardDataResponse>? success,
        Action? fail = null
    ) => Post("claim_ads_reward", new { screen = "monthly_card" }).Send(success, fail);

    public static void Protocol_Funds_Request(Action<FundsDataRespone>? success, Action? fail = null) =>
        Get("funds").Send(success, fail);

    public static void Protocol_BuyGrowthFunds_Request(
        int id,
        Action<FundsDataRespone>? success,
        Action? fail = null
    ) => Grant("funds", new { pack_id = id }).Send(success, fail);

    /// <summary>
    /// Both arguments are ints, so swapping the fund's id and the level compiles and sends the
    /// wrong claim.
    /// </summary>
    public static void Protocol_ClaimGrowthFunds_Request(
        int id,
        int level,
        Action<ClaimGrowthFundData>? success,
        Action? fail = null
    ) => Post("claim_funds", new { pack_id = id, level_required = level }).Waiting().Send(success, fail);

    public static void Protocol_PiggyBank_Request(Action<PiggyBankUserResponse>? success, Action? fail = null) =>
        Get("piggy_bank").Send(success, fail);

    public static void Protocol_BuyPiggyBank_Request(
        int id,
        Action<PiggyBankPurchaseData>? success,
        Action? fail = null
    ) => Grant("piggy_bank", new { pack_id = id }).Send(success, fail);

    /// <summary><paramref name="urlContext"/> is the whole path of one kind of value pack.</summary>
    public static void Protocol_GetIAPValuePack_Request(
        Action<IAPValuePackRespone>? success,
        string urlContext,
        Action? fail = null
    ) => Get(urlContext).Send(success, fail);

    /// <summary>
    /// Buys by POST on the path that Protocol_GetIAPValuePack_Request reads by GET. The path is not
    /// escaped, and the API root is put before it only if missing: "x" becomes "/api/v1/x",
    /// "/api/v1/x" stays as it is, but "/x" would become "/api/v1//x".
    /// </summary>
    public static void Protocol_BuyIAPValuePack_Request<T>(
        int packID,
        string urlContext,
        Action<T>? success,
        Action? fail = null
    )
        where T : class => Grant(urlContext, new { pack_id = packID }).Waiting().Send(success, fail);
}
