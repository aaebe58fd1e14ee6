namespace kwb;

/// <summary>Remembers the moments that may trigger a campaign's offer, and when each campaign was shown.</summary>
public class CRMManager : SingletonMonoDontDestroy<CRMManager>
{
    /// <summary>A kind that was never recorded.</summary>
    public const int Never = -1;

    /// <summary>What follows a campaign's id in the keys of <see cref="CRMTriggerData"/>.</summary>
    public const string FirstShown = "_FIRST_TIME_SHOW",
        Shows = "_TRIGGER_COUNT",
        LastShown = "_AFTER_HOURS",
        LastLogin = "_AFTER_SESSION",
        LastStages = "_AFTER_STAGES",
        LastLevel = "_AFTER_LEVELS",
        Purchased = "_PURCHASED";

    /// <summary>The last value recorded for each kind.</summary>
    public static readonly Dictionary<CRMTriggerConditionEnum, int> CRMTriggerCheck =
        Enum.GetValues<CRMTriggerConditionEnum>().ToDictionary(kind => kind, _ => Never);

    public static Dictionary<string, int> CRMTriggerCount = [];
    public static Dictionary<string, int> CRMTriggerData = [];

    /// <summary>The campaigns that were shown, are not bought, and still run.</summary>
    public static readonly List<CRMCampaignData> activeCampaignData = [];

    /// <summary>What was worn or claimed since the campaigns' popup last closed.</summary>
    public static readonly List<Gadget> tempGadgetData = [];
    public static readonly List<EquipmentData> tempEquipmentData = [];
    public static readonly List<BaseRewardData> tempRewardData = [];

    public BlockInfo? blockinfo;
    public LoadingPanel? loadingPurchase;

    /// <summary>Minutes since 1970, in UTC.</summary>
    public static int Now => (int)(Clock.UnixSeconds / 60);

    public static List<CRMCampaignData> Campaigns => GameDataManager.crmCampaignData ?? [];

    /// <summary>Raises a counter, and records its new count as the value of a kind.</summary>
    public static void Count(CRMTriggerConditionEnum kind, string counter)
    {
        CRMTriggerCheck[kind] = CRMTriggerCount[counter] = CRMTriggerCount.GetValueOrDefault(counter) + 1;
        SaveCRMLocalData();
    }

    public static void RecordShortfall(CMRResource resource, CRMFeature feature)
    {
        CRMTriggerCheck[CRMTriggerConditionEnum.OOR_RESOURCE] = (int)resource;
        CRMTriggerCheck[CRMTriggerConditionEnum.OOR_FEATURE] = (int)feature;
        Count(CRMTriggerConditionEnum.OOR_TIMES, $"OOR_TIMES_{(int)feature}");
    }

    public static void LoadCRMLocalData() =>
        (CRMTriggerCount, CRMTriggerData) = (Load(nameof(CRMTriggerCount)), Load(nameof(CRMTriggerData)));

    public static void SaveCRMLocalData()
    {
        Prefs.Player.SetString(nameof(CRMTriggerCount), WireJson.Write(CRMTriggerCount));
        Prefs.Player.SetString(nameof(CRMTriggerData), WireJson.Write(CRMTriggerData));
    }

    public static void MarkPurchased(int campaignID)
    {
        CRMTriggerData[campaignID + Purchased] = 1;
        SaveCRMLocalData();
        ResetActiveCRM();
    }

    public static void ResetActiveCRM()
    {
        activeCampaignData.Clear();
        activeCampaignData.AddRange(Campaigns.Where(campaign => campaign.IsRunning));
    }

    /// <summary>Fills a banner with the first active campaign, or hides it.</summary>
    public static void SetActiveBanner(CRMBanner banner, string placement)
    {
        ResetActiveCRM();
        banner.placement = placement;
        banner.Node.SetActive(activeCampaignData.Count > 0);
        if (activeCampaignData is [var first, ..])
            banner.Setup(first);
    }

    public static void SetActiveCRMRetryPackage(CRMRetryPackageSpecials? package, Action? closeCB)
    {
        if (package is null)
            return;
        var offer = Campaigns.Find(campaign =>
            campaign is { IsReviveOffer: true, IsPurchased: false, IapPacks: [_, ..] }
        );
        package.isReadyToShow = offer is not null;
        package.Node.SetActive(offer is not null);
        if (offer is not null)
            package.SetData(offer, closeCB);
    }

    /// <summary>A failure leaves the list as it was.</summary>
    public static void Fetch(Action? then = null) =>
        Protocol_Set.Protocol_PostCRM_Request(answer =>
        {
            GameDataManager.crmCampaignData = answer.data ?? GameDataManager.crmCampaignData;
            ResetActiveCRM();
            then?.Invoke();
        });

    protected override void OnCreate()
    {
        base.OnCreate();
        LoadCRMLocalData();
    }

    private static Dictionary<string, int> Load(string preference) =>
        Protocol_Set.Read<Dictionary<string, int>>(Prefs.Player.GetString(preference)) ?? [];

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        CRMTriggerCheck[CRMTriggerConditionEnum.LOGIN]++;
        lobby.KeepFresh(() => Fetch(), eachMorning: false);
        lobby.Morning.Add(() =>
        {
            // Who has won the next try needs no comfort any more.
            if (LevelManager.Current.IsWaveNew)
                GameDataManager.Instance.isDefeat = GameDataManager.StateStatus.None;
        });
    }

    [Template("Managers/CRMManager")]
    private static Node Build() => new Node().With(new CRMManager());

    // Nothing in the game calls what follows.

    public static int GetCRMCountPurchase(int campaignID) => CRMTriggerData.GetValueOrDefault(campaignID + Purchased);
}
