namespace kwb.Data;

/// <summary>An unlocked avatar.</summary>
public class Avatar
{
    public int id_avatar;
}

/// <summary>An unlocked avatar frame.</summary>
public class Frame
{
    public int id_frame;
}

/// <summary>How far up the talent ladder the player is.</summary>
public class Evolve
{
    [JsonProperty("current_evolve_id")]
    public int currentEvolveID;
}

/// <summary>Today's ad limits.</summary>
public class LimitRecord
{
    public int limit_ads_quick_patrol;
    public int limit_ads_monthly_card_shop;
    public int limit_ads_event_daily_rewards;
}

/// <summary>How many ads of each kind were shown, in all and since the game was opened.</summary>
public class DataAdsStats
{
    public int banner;
    public int interstitial;
    public int rv;
    public int banner_per_open;
    public int interstitial_per_open;
    public int rv_per_open;
}

/// <summary>The player's account with the publisher.</summary>
public class UlmoAccount
{
    public required string id;
    public required string state;
    public string? nickname;
    public string? profileImage;
    public string? restriction;
    public string? registeredDate;
    public CurrentAuthentication? currentAuthentication;
}

/// <summary>The way the publisher's account was signed in to.</summary>
public class CurrentAuthentication
{
    public required string id;
    public required string appId;
    public required string state;
    public required string idType;
    public required string deviceType;
    public required string identifier;
    public required string restriction;
    public required string registeredDate;
}
