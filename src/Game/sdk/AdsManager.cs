/*
 * Runs the cycle of a rewarded video from the events of Service. OnFirstFrame starts the service,
 * whose callback hooks up the handlers and then loads the first ad; a closed ad or a failed
 * display loads the next. ShowRewardAds parks the caller's two callbacks in fields, and the
 * handlers take them out again. A reward event just raises a flag, and OnFrame pays the reward
 * when it next sees that flag.
 */
namespace kwb;

/// <summary>The one way to a rewarded video: keeps one loaded, shows it, hands out its reward and reports the view.</summary>
public sealed class AdsManager : SingletonMonoDontDestroy<AdsManager>
{
    // The stand-in accepts any key and unit; a real network would issue these.
    private const string ServiceKey =
        "stand-in_stand-in_stand-in_stand-in_stand-in_stand-in_stand-in_stand-in_stand-in_00000";
    private const string RewardedAdUnitId = "00000000000000ad";
    private const int LongestBackOffPower = 6;
    private const float ReportDelay = 0.5f;

    /// <summary>
    /// OnHidden leaves this one in place, since the reward may follow the close. It goes when it is
    /// paid, when the display fails or when the next show overwrites it.
    /// </summary>
    private Action? rewardAdsRewardedCallback;
    private Action? closeAdsRewardedCallback;
    private bool isHaveRewardAds;
    private int rewardedRetryAttempt;
    /// <summary>
    /// The ad of the latest successful load, null until then. The impression and view events
    /// describe the shown ad with it.
    /// </summary>
    private AdInfo? myAdInfo;

    public static AdsManager instance => Instance;

    /// <summary>Can be replaced until the first frame.</summary>
    internal RewardedVideoService Service { get; set; } = new StandInVideoService();

    public bool isRewardedVideoAvailable() => Service.IsReady(RewardedAdUnitId);

    /// <summary>With no ad ready, neither callback runs. A reward can still arrive after the close.</summary>
    public void ShowRewardAds(
        Action? rewardCallback,
        string? location = null,
        Action? closeCallback = null,
        string? buttonName = null
    )
    {
        // A player who skips ads gets both callbacks at once, reward first. With no LoginData the
        // pattern does not match, and the video path is taken.
        if (GameDataManager.LoginData is { skipADS: true })
        {
            rewardCallback?.Invoke();
            closeCallback?.Invoke();
            return;
        }
        if (!isRewardedVideoAvailable())
            return;

        rewardAdsRewardedCallback = rewardCallback;
        closeAdsRewardedCallback = closeCallback;
        Service.Show(RewardedAdUnitId);
        HalvoTracking.Instance.Track_Client_VideoAd(myAdInfo, "start", "impression");
    }

    public void LoadRewardedAd() => Service.Load(RewardedAdUnitId);

    protected override void OnCreate()
    {
        // A function rather than a value, so the mark follows LoginData as it changes.
        VideoMark.IsSpared = () => GameDataManager.LoginData is { skipADS: true };
        if (!StandInSocial.IsInitialized)
            StandInSocial.Initialize(OnSocialInitialized);
        base.OnCreate();
    }

    protected override void OnFirstFrame() => Service.Initialize(ServiceKey, OnServiceInitialized);

    protected override void OnFrame()
    {
        if (!isHaveRewardAds)
            return;
        // Lowered before the callback runs, so a callback that throws is not run again on the next
        // frame.
        isHaveRewardAds = false;
        Take(ref rewardAdsRewardedCallback)?.Invoke();
        if (GameController.instance.IsAlive())
            Alarm.After(ReportDelay, ReportView, realTime: true, owner: this);
    }

    /// <summary>
    /// Empties the field before the caller invokes the result. A callback thus runs once at most,
    /// and one that shows another video can store new callbacks without having them wiped
    /// afterwards.
    /// </summary>
    private static Action? Take(ref Action? callback)
    {
        var taken = callback;
        callback = null;
        return taken;
    }

    private static void OnSocialInitialized()
    {
        if (!StandInSocial.IsInitialized)
            return;
        StandInSocial.SetAutomaticEventLogging(false);
        StandInSocial.ReportAppActivated();
    }

    private static void ReportView() =>
        Protocol_Set.Protocol_SetAdsShow(
            TypeAds.rv,
            answer =>
            {
                GameDataManager.LoginData.dataAdsStats = answer.data.adStats;
                // Checked again because the answer comes later than the request, and the battle
                // may be gone by then.
                if (GameController.instance.IsAlive())
                    GameController.instance.iapInGameOffer.CheckShowLifeTimeAds();
            }
        );

    private static void TrackAdRevenue(AdInfo ad)
    {
        HalvoTracking.Instance.TrackMMPAdsRevenue(ad);
        HalvoTracking.Instance.Track_Client_VideoAd(ad, "complete", "view");
    }

    private void OnServiceInitialized()
    {
        Service.Loaded.Add(ad => (myAdInfo, rewardedRetryAttempt) = (ad, 0));
        // The attempt is raised before it is used, so the waits run 2, 4, 8, 16, 32, 64 and then
        // stay at 64. A successful load sets the count back to 0.
        Service.LoadFailed.Add(() =>
            Alarm.After(1 << Math.Min(LongestBackOffPower, ++rewardedRetryAttempt), LoadRewardedAd)
        );
        Service.DisplayFailed.Add(OnDisplayFailed);
        Service.Displayed.Add(() => HalvoTracking.Instance.Track_Client_VideoAd(myAdInfo, "start", "view"));
        Service.Clicked.Add(ad => HalvoTracking.Instance.Track_Client_VideoAd(ad, "start", "click"));
        Service.Hidden.Add(OnHidden);
        Service.Rewarded.Add(() => isHaveRewardAds = true);
        Service.RevenuePaid.Add(TrackAdRevenue);
        LoadRewardedAd();
    }

    // Screens stay locked until the close callback, so an ad that never appeared is closed all the same.
    private void OnDisplayFailed()
    {
        // Dropped first, so that a late reward event cannot pay for a video that was not seen.
        rewardAdsRewardedCallback = null;
        OnHidden();
    }

    private void OnHidden()
    {
        Loop.Guard(Take(ref closeAdsRewardedCallback), "Closing a rewarded video");
        LoadRewardedAd();
    }
}
