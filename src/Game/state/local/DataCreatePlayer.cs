namespace kwb;

/// <summary>The player's record on this device, kept in the preferences.</summary>
public class DataCreatePlayer
{
    public string userId = "";
    public long createdTimestamp;
    public TimeInGame? lastTimeLogin;
    public int interstitialAds;
    public int numberAds;
    public int fakeWorldComplete = 1;
    public int fakeStageComplete = 1;
    public int testSegment = -1;
    public GraphicQuality graphicQuality = UtilityGame.GetDefaultGraphicQuality();
    public bool isJoinedkwb;
    public string email = "";

    /// <summary>Always stored empty.</summary>
    public string password = "";
    public bool isLogOut = true;
    public bool isPlayAsGuess;
    public Inventory inventoryNew = new();

    public long CreatedTimestamp
    {
        get => createdTimestamp;
        set => createdTimestamp = value;
    }

    public int NumberAds
    {
        get => numberAds;
        set => numberAds = value;
    }

    public int InterstititialAdsCount
    {
        get => interstitialAds;
        set => interstitialAds = value;
    }

    /// <summary>Only remembered: the renderer draws the same at every level.</summary>
    public GraphicQuality GraphicQuality
    {
        get => graphicQuality;
        set => graphicQuality = value;
    }

    // Nothing in the game calls what follows.

    public Inventory Inventory => inventoryNew;
}

/// <summary>The picture quality, under the numbers that the local record stores.</summary>
public enum GraphicQuality
{
    Low = 0,
    Medium = 3,
    High = 5,
}
