using Newtonsoft.Json;

namespace kwb.Tracking;

/// <summary>
/// The game's analytics front end. It keeps the context that every event carries, and the session state that
/// game-server requests send back.
/// </summary>
public sealed partial class HalvoTracking : SingletonMonoDontDestroy<HalvoTracking>
{
    // The stand-in accepts any token; a real attribution service would issue these.
    private const string AppToken = "standin00app";
    private const string LoginToken = "signin";
    private const string PurchaseToken = "buy001";
    private const string AdRevenueSource = "standin_video";

    // What the login request says about the device and the campaign that brought the player. Only the first is known.
    public string OS_VERSION => Device.OsRelease;
    public string platform => "EDITOR";
    public string trackName => "";
    public string netWork => "";
    public string campaign => "";
    public string adgroup => "";
    public string creative => "";
    public string ipAddress => "";
    public string nameCountry => "";
    public string namestate => "";
    public string nameCity => "";
    public string contextIDPN => "";

    private readonly BaseModel baseModel = new() { UserId = "userId", ConfigVersion = "configVersion" };
    private readonly UserStateModel userStateModel = new() { UserName = "userName" };
    private readonly GameStateModel gameStateModel = new() { Level = 1 };
    private readonly CurrencyModel currencyModel = new();

    /// <summary>Names this run of the app.</summary>
    public string sessionId { get; } = Guid.NewGuid().ToString();

    public bool isInited { get; private set; }

    private static long NowMilliseconds => UlmoUtility.GetCurrentTimeStampMilliseconds();

    public void Initialize()
    {
        baseModel.SessionId = sessionId;
        gameStateModel.SessionStartTimestamp = NowMilliseconds;
        UlmoAnalytics.Configuration(baseModel, userStateModel, gameStateModel, currencyModel);
        UlmoAnalytics.SetProvider(new StandInAttribution());
        UlmoAnalytics.InitializeMMP(AppToken);
        isInited = true;
    }

    public bool IsMMPInitialized() => UlmoAnalytics.IsMMPInitialized;

    /// <summary>Refreshes the context from the profile, once there is one.</summary>
    public void UpdateDataCommon()
    {
        if (GameDataManager.LoginData is not { playerID: [_, ..] } profile)
            return;
        baseModel.UserId = profile.playerID;
        baseModel.ConfigVersion = "Default";
        userStateModel.UserName = $"{profile.seq_id}";
        gameStateModel.Level = profile.level;
        gameStateModel.Exp = (long)MathF.Floor(profile.exp);
        gameStateModel.GrowthStat = JsonConvert.SerializeObject(new { stage = profile.dataStage?.idStageCurrent });
        currencyModel.source = new { profile.gold, profile.gem };
    }

    public void TrackLoginSuccess()
    {
        UpdateDataCommon();
        UlmoAnalytics.TrackLogin(isInitial: true);
        UlmoAnalytics.TrackMMPLogin(LoginToken);
    }

    /// <summary>The service has no event for a failed login; it reads "resume" as one.</summary>
    public void TrackLoginFailed() => UlmoAnalytics.TrackLogin(isInitial: false);

    public void Track_1st_Open() => Track_Funnel_Custom("1st_open");

    public void Track_1st_Loading_Start() => Track_Funnel_Custom("1st_loading_start");

    public void Track_1st_Loading_Complete() => Track_Funnel_Custom("1st_loading_complete");

    /// <summary>Sends a funnel step once for each player.</summary>
    public void Track_Funnel_Custom(string funnelName)
    {
        if (Prefs.Player.GetInt(funnelName) != 0)
            return;
        UlmoAnalytics.TrackFunnel(funnelName);
        Prefs.Player.SetInt(funnelName, 1);
    }

    public void Track_Client_VideoAd(AdInfo? adInfo, string contextType, string actionType)
    {
        UpdateDataCommon();
        if (adInfo is not { } ad)
            return;
        var revenue = (float)ad.Revenue;
        UlmoAnalytics.TrackVideoAd(
            contextType,
            actionType,
            revenue,
            revenue,
            "USD",
            ad.Format,
            ad.UnitId,
            ad.Network,
            ad.Placement,
            revenue
        );
    }

    public void TrackMMPAdsRevenue(AdInfo adInfo) =>
        UlmoAnalytics.TrackMMPAdRevenue(
            "",
            AdRevenueSource,
            adInfo.Revenue,
            "USD",
            adInfo.Network,
            adInfo.UnitId,
            adInfo.Placement
        );
}
