/*
 * Follows a buy from the visit that led to it up to its purchase event. Entering a place or
 * triggering an offer renews the context id through BeginPurchaseFlow. For a real-money buy,
 * NameTransaction and TrackPrePurchase must have stored the id and prices before
 * Track_Client_IAP_Transaction reports success, because the event is built from those fields.
 * Currency gains and spending are reported separately, with the amount as a small JSON text.
 */
namespace kwb.Tracking;

public sealed partial class HalvoTracking
{
    /// <summary>Ties a buy to the visit that led to it; grant requests send it as "context_id".</summary>
    public string context_id_purchase_flow = "";

    /// <summary>The latest real-money buy; grant requests send it as "transaction_id".</summary>
    public string transaction_id_purchase_flow = "";

    // The pending real-money buy, for its purchase event.
    public string transaction_id_IAP = "";
    /// <summary>
    /// Nothing here clears these after the event, so they hold the last buy until TrackPrePurchase
    /// replaces them.
    /// </summary>
    public float temp_USDPrice,
        temp_localPrice;
    public string? temp_localCurrentcy,
        temp_SKU;

    public void Track_Client_Enter(string enter_type) => BeginPurchaseFlow();

    /// <param name="iam_id">An <see cref="IAM_ID"/> or a pack id.</param>
    public void Track_Client_Trigger_Iam(int iam_id) => BeginPurchaseFlow();

    public void Track_Client_Trigger_Iam(IAM_ID iam_id) => BeginPurchaseFlow();

    public void Track_Client_Enter_Shop(object? shopId, bool isHadContentIdPurchaseFlow = false)
    {
        // True means that a flow is already open: its id is kept, so the buy stays tied to the
        // earlier step.
        if (isHadContentIdPurchaseFlow)
            UpdateDataCommon();
        else
            BeginPurchaseFlow();
    }

    /// <summary>
    /// Sets both ids together, so the purchase event and the grant requests name the same buy.
    /// </summary>
    public void NameTransaction(string id) => transaction_id_IAP = transaction_id_purchase_flow = id;

    public void TrackPrePurchase(float USDPrice, float localPrice, string? localCurrentcy, string? sku) =>
        (temp_USDPrice, temp_localPrice, temp_localCurrentcy, temp_SKU) = (USDPrice, localPrice, localCurrentcy, sku);

    /// <summary>The event's prices are those of <see cref="TrackPrePurchase"/>: most screens pass 0 as <paramref name="price"/>.</summary>
    public void Track_Client_IAP_Transaction(
        object? itemId,
        object? idGroupId,
        object? itemGroupOrder,
        double price,
        string status,
        object? errorCode,
        string? errorDescription,
        string? screen_name
    )
    {
        UpdateDataCommon();
        // Any other status refreshes the common data and sends no purchase.
        if (status == "success")
            UlmoAnalytics.TrackPurchase(
                screen_name,
                transaction_id_IAP,
                temp_USDPrice,
                temp_localPrice,
                temp_localCurrentcy,
                $"{itemId}",
                $"{itemId}",
                temp_SKU
            );
    }

    public void TrackMMPPurchase(double revenue, string? isoCurrencyCode) =>
        UlmoAnalytics.TrackMMPPurchase(PurchaseToken, revenue, isoCurrencyCode);

    public void TrackCurrencyIncome(string currencyName, object gainValue, string reason) =>
        UlmoAnalytics.TrackCurrencyIncome(
            transaction_id_purchase_flow,
            reason,
            reason,
            CurrencyText(currencyName, gainValue)
        );

    public void TrackCurrencyOutcome(string currencyName, object spendValue, string reason) =>
        UlmoAnalytics.TrackCurrencyOutcome(reason, reason, CurrencyText(currencyName, spendValue));

    /// <summary>
    /// The doubled braces print as single ones: "gem" and 50 give {"gem":50}. The value goes in
    /// without quotes, which suits numbers.
    /// </summary>
    private static string CurrencyText(string name, object value) => $"{{\"{name}\":{value}}}";

    private void BeginPurchaseFlow()
    {
        UpdateDataCommon();
        context_id_purchase_flow = NewContextId();
    }

    /// <summary>
    /// Joins time, player and level with spaces, as in "1700000000000 42 7". It reads LoginData, so
    /// the player's data must be loaded first.
    /// </summary>
    private static string NewContextId() =>
        $"{NowMilliseconds} {GameDataManager.LoginData.playerID} {GameDataManager.LoginData.level}";
}
