/*
 * Turns each Track call into one JSON envelope and passes its text to AnalyticsClient. A public
 * method fills only the property groups its event needs; Track adds the event's name and
 * properties to a fresh NewEnvelope, and Send logs and uploads it. The four models are shared with
 * whoever called InitializeConfiguration and are read when an event is made. The first envelope
 * also creates the device record and starts the repeating health check.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace UlmoSDK.Analytics;

/// <summary>Wraps each event in the common envelope and hands it to the uploader.</summary>
public sealed partial class UlmoAnalyticsBehaviour : MonoSingleton<UlmoAnalyticsBehaviour>
{
    private const string MediationName = "standin";
    /// <summary>
    /// Transaction type of purchases and currency income; the video ad event leaves the type unset.
    /// </summary>
    private const string Validated = "ulmo_validation";

    /// <summary>
    /// Null until the first envelope asks for it, then kept for the life of this object.
    /// </summary>
    private AnalyticsConfig? _analyticsConfig;
    private BaseModel baseModel = new();
    private UserStateModel userStateModel = new();
    private GameStateModel gameStateModel = new();
    private CurrencyModel currencyModel = new();

    /// <summary>
    /// Null until SetMMPProvider is called; events sent before that carry no provider name or id.
    /// </summary>
    public IMMPProvider? MMPProvider { get; private set; }

    /// <summary>Made by the first event, which also starts the health checks.</summary>
    public AnalyticsConfig AnalyticsConfig
    {
        get
        {
            // Runs its body once, as nothing sets the field back to null. That keeps the health
            // check from being registered again with each event.
            if (_analyticsConfig is null)
            {
                // Stored before the schedule is registered, because a health check builds an
                // envelope and so reads this property again.
                _analyticsConfig = new AnalyticsConfig(
                    Ulmo.DeviceUniqueIdentifier,
                    Ulmo.DeviceType.ToAPIString(),
                    Device.OsRelease
                );
                // The scheduler has to exist by the first event, as registration is tried only
                // this once. The check runs on real time, with its first run delayed.
                UlmoTimeScheduler.Instance?.RegisterRealtimeSchedule(
                    TrackHealthCheck,
                    Ulmo.Settings.Analytics.HealthCheckInterval,
                    initDelay: true
                );
            }
            return _analyticsConfig;
        }
    }

    /// <summary>
    /// Stores references, so callers go on changing their own objects to update later events. In
    /// return NewEnvelope writes the provider's name and id into the caller's user state.
    /// </summary>
    public void InitializeConfiguration(
        BaseModel user,
        UserStateModel userState,
        GameStateModel gameState,
        CurrencyModel currency
    ) => (baseModel, userStateModel, gameStateModel, currencyModel) = (user, userState, gameState, currency);

    public void SetMMPProvider(IMMPProvider provider) => MMPProvider = provider;

    public string? GetMMPProviderName() => MMPProvider?.GetProviderName();

    public string? GetMMPProviderID() => MMPProvider?.GetProviderID();

    /// <summary>
    /// The event's name is the same for both kinds of login; the context type, "initial" or
    /// "resume", tells them apart.
    /// </summary>
    public void TrackLogin(bool isInitial) =>
        Track(
            "login",
            "Login",
            new()
            {
                Context = new() { ContextType = isInitial ? "initial" : "resume", ContextName = "login" },
            }
        );

    /// <summary>
    /// Custom data is itself a JSON text, so a missing one is sent as an empty object, "{}", and
    /// not as null.
    /// </summary>
    public void TrackFunnel(string stepName, string? customData) =>
        Track(
            "funnel",
            "Funnel",
            new()
            {
                Funnel = new() { StepName = stepName, Custom = customData ?? "{}" },
            }
        );

    public void TrackHealthCheck() => Track("health_check", "Health Check", null);

    /// <summary>
    /// The context holds just a name here. Prices and currency code are passed on as given, with no
    /// conversion between them.
    /// </summary>
    public void TrackPurchase(
        string? contextName,
        string? transactionId,
        float usdPrice,
        float localPrice,
        string? localCurrencyCode,
        ItemsModel items
    ) =>
        Track(
            "purchase",
            "Purchase",
            new()
            {
                Context = new() { ContextName = contextName },
                Transaction = new()
                {
                    TransactionType = Validated,
                    TransactionId = transactionId,
                    UsdPrice = usdPrice,
                    LocalPrice = localPrice,
                    LocalCurrencyCode = localCurrencyCode,
                },
                Items = items,
            }
        );

    public void TrackVideoAd(string contextType, string actionType, TransactionModel earnings, AdInfoModel ad)
    {
        // Changes the model that was passed in, replacing any mediation name it held, so that the
        // ad and the context below name the same one.
        ad.AdMediationName = MediationName;
        // The mediation id appears twice in the event: as the context's id and within the ad's
        // details.
        var context = new ContextModel
        {
            ContextId = ad.AdMediationId,
            ContextType = contextType,
            ContextName = MediationName,
            ActionType = actionType,
        };
        Track(
            "video_ad",
            "Video Ad",
            new()
            {
                Context = context,
                Transaction = earnings,
                AdInfos = ad,
            }
        );
    }

    /// <summary>
    /// Carries a transaction so that a gain can be tied to its source; the outcome event below has
    /// none. The gained currency is a text that is passed on unread.
    /// </summary>
    public void TrackCurrencyIncome(string? transactionId, string category, string reason, string gainCurrency) =>
        Track(
            "currency_income",
            "Currency Income",
            new()
            {
                Transaction = new() { TransactionType = Validated, TransactionId = transactionId },
                GameEconomy = new()
                {
                    Category = category,
                    Reason = reason,
                    GainCurrency = gainCurrency,
                },
            }
        );

    public void TrackCurrencyOutcome(string category, string reason, string spendCurrency) =>
        Track(
            "currency_outcome",
            "Currency Outcome",
            new()
            {
                GameEconomy = new()
                {
                    Category = category,
                    Reason = reason,
                    SpendCurrency = spendCurrency,
                },
            }
        );

    private static void Send(string title, JObject envelope)
    {
        // The envelope holds the device's id, which is all that a guest logs in with.
        UlmoLog.Log($"Send {title} Event: {envelope["event_name"]}");
        // Written without line breaks or indentation. This exact text is also the key by which
        // PendingEvent finds and removes the event, so it stays unchanged through all retries.
        AnalyticsClient.Instance?.SendEvent(envelope.ToString(Formatting.None));
    }

    /// <summary>
    /// The shared path of the events with fixed names. With null properties, as for the health
    /// check, the "event_properties" key is left out altogether.
    /// </summary>
    private void Track(string eventName, string title, EventPropertiesModel? properties)
    {
        var envelope = NewEnvelope();
        envelope["event_name"] = eventName;
        // Serialized to a string first, like "user_properties", so the envelope holds JSON within
        // JSON.
        if (properties is not null)
            envelope["event_properties"] = JsonConvert.SerializeObject(properties);
        Send(title, envelope);
    }

    /// <summary>
    /// Takes a snapshot: the models are turned into text here, so an event that is retried or
    /// parked still shows the state at the time it happened, with its first id and timestamp.
    /// </summary>
    private JObject NewEnvelope()
    {
        // Refreshed for each event, as the provider may be set or replaced between two of them.
        // Without one, both become null.
        userStateModel.MMPName = GetMMPProviderName();
        userStateModel.MMPID = GetMMPProviderID();
        var user = new UserPropertiesModel
        {
            UserState = userStateModel,
            GameState = gameStateModel,
            Currency = currencyModel.Currency,
        };
        // Callers add the event's name afterwards; CustomEvent also overwrites the type "base"
        // with "custom".
        return new JObject
        {
            ["id"] = Guid.NewGuid().ToString(),
            ["app_name"] = Ulmo.Settings.Analytics.AppName,
            ["event_source"] = "client",
            ["event_type"] = "base",
            ["ts"] = UlmoUtility.GetCurrentTimeStampMilliseconds(),
            ["user_id"] = baseModel.UserId,
            ["session_id"] = baseModel.SessionId,
            ["country"] = Ulmo.Country,
            ["offset"] = Ulmo.Offset,
            ["language"] = Ulmo.Language,
            ["locale"] = Ulmo.Locale,
            ["device_id"] = AnalyticsConfig.DeviceId,
            ["device_model"] = Ulmo.DeviceModel,
            ["os"] = AnalyticsConfig.OSType,
            ["os_version"] = AnalyticsConfig.OSVersion,
            ["client_version"] = AppInfo.Version,
            ["config_version"] = baseModel.ConfigVersion,
            // The service takes the properties as a JSON text, not as a nested object.
            ["user_properties"] = JsonConvert.SerializeObject(user),
        };
    }
}
