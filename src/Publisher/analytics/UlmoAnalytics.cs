/*
 * Gives the rest of the program static calls that end in one of two places. The event calls go to
 * the UlmoAnalyticsBehaviour instance, which builds and sends an envelope; those with MMP in their
 * name go to the provider installed there by SetProvider. Nothing is stored here: module and
 * provider are looked up at each call, and without them the call is dropped silently.
 * Configuration should come before the first event, since earlier ones carry the module's default
 * models.
 */
namespace UlmoSDK.Analytics;

/// <summary>The analytics module's front door. Attribution calls do nothing until a provider is installed.</summary>
public static class UlmoAnalytics
{
    /// <summary>
    /// False in three cases: no module, no provider, or a provider not yet initialized. The calls
    /// below do not consult it; they need only that a provider is present.
    /// </summary>
    public static bool IsMMPInitialized => Provider is { IsInitialized: true };

    /// <summary>
    /// Read anew at each use, so a call made before the module exists is lost and not replayed
    /// later.
    /// </summary>
    private static UlmoAnalyticsBehaviour? Module => UlmoAnalyticsBehaviour.Instance;

    private static IMMPProvider? Provider => Module?.MMPProvider;

    /// <summary>The models are kept, not copied: a later change shows in every later event.</summary>
    public static void Configuration(
        BaseModel baseModel,
        UserStateModel userStateModel,
        GameStateModel gameStateModel,
        CurrencyModel currencyModel
    ) => Module?.InitializeConfiguration(baseModel, userStateModel, gameStateModel, currencyModel);

    /// <summary>
    /// Sends the module's own login event. The provider is not told; that takes a separate
    /// TrackMMPLogin.
    /// </summary>
    public static void TrackLogin(bool isInitial) => Module?.TrackLogin(isInitial);

    public static void TrackFunnel(string stepName, string? customData = null) =>
        Module?.TrackFunnel(stepName, customData);

    /// <summary>
    /// For purchases without a class or label of their own: both go out as "default" through the
    /// longer overload.
    /// </summary>
    public static void TrackPurchase(
        string? contextName,
        string? transactionId,
        float usdPrice,
        float localPrice,
        string? localCurrencyCode,
        string? itemId,
        string? itemName,
        string? sku
    ) =>
        TrackPurchase(
            contextName,
            transactionId,
            usdPrice,
            localPrice,
            localCurrencyCode,
            "default",
            "default",
            itemId,
            itemName,
            sku
        );

    /// <summary>
    /// Gathers the item's fields into one model; the prices and the transaction id travel beside
    /// it. The provider learns of a purchase only through TrackMMPPurchase.
    /// </summary>
    public static void TrackPurchase(
        string? contextName,
        string? transactionId,
        float usdPrice,
        float localPrice,
        string? localCurrencyCode,
        string itemClass,
        string label,
        string? itemId,
        string? itemName,
        string? sku
    ) =>
        Module?.TrackPurchase(
            contextName,
            transactionId,
            usdPrice,
            localPrice,
            localCurrencyCode,
            new()
            {
                Class = itemClass,
                Label = label,
                ItemId = itemId,
                ItemName = itemName,
                Sku = sku,
            }
        );

    /// <summary>
    /// Splits the flat arguments into a transaction, which here has prices but no type or id, and
    /// the ad's details. The module adds the mediation name itself, so it is not a parameter.
    /// </summary>
    public static void TrackVideoAd(
        string contextType,
        string actionType,
        float usdPrice,
        float localPrice,
        string localCurrencyCode,
        string adType,
        string adMediationId,
        string adNetwork,
        string adPlacement,
        float adRevenue
    ) =>
        Module?.TrackVideoAd(
            contextType,
            actionType,
            new()
            {
                UsdPrice = usdPrice,
                LocalPrice = localPrice,
                LocalCurrencyCode = localCurrencyCode,
            },
            new()
            {
                AdType = adType,
                AdMediationId = adMediationId,
                AdNetwork = adNetwork,
                AdPlacement = adPlacement,
                AdRevenue = adRevenue,
            }
        );

    public static void TrackCurrencyIncome(
        string? transactionId,
        string category,
        string reason,
        string gainCurrency
    ) => Module?.TrackCurrencyIncome(transactionId, category, reason, gainCurrency);

    public static void TrackCurrencyOutcome(string category, string reason, string spendCurrency) =>
        Module?.TrackCurrencyOutcome(category, reason, spendCurrency);

    /// <summary>
    /// Must come before InitializeMMP. A second call replaces the first provider for all later
    /// calls, and the new one has to be initialized in turn.
    /// </summary>
    public static void SetProvider(IMMPProvider provider) => Module?.SetMMPProvider(provider);

    /// <summary>
    /// Dropped when no provider is installed, and not made up for when one arrives.
    /// </summary>
    public static void InitializeMMP(string token) => Provider?.Initialize(token);

    public static void TrackMMPLogin(string token) => Provider?.TrackLogin(token);

    public static void TrackMMPPurchase(string token, double revenue, string? currency) =>
        Provider?.TrackPurchase(token, revenue, currency);

    public static void TrackMMPAdRevenue(
        string token,
        string source,
        double revenue,
        string currency,
        string adRevenueNetwork,
        string adRevenueUnit,
        string adRevenuePlacement
    ) =>
        Provider?.TrackAdRevenue(token, source, revenue, currency, adRevenueNetwork, adRevenueUnit, adRevenuePlacement);

    // Nothing in the game calls what follows.

    public static string DeviceId => Ulmo.GetEffectiveDeviceId();
}
