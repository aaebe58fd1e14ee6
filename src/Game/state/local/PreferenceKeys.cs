namespace _Pelrith.Scripts.Tool;

/// <summary>The announcement has been shown today.</summary>
public static class AnnouncementPref
{
    public const string KEY = "FIRST_OPEN_Announcement";
}

/// <summary>The rookie gifts have been shown today.</summary>
public static class FirstOpenRockie
{
    public const string KEY = "FIRST_OPEN_Rockie";
}

/// <summary>The event hub has been opened today.</summary>
public static class FirstOpenLiveOps
{
    public const string KEY = "FIRST_OPEN_LiveOps";
}

/// <summary>The event shop has been opened today.</summary>
public static class FirstOpenLiveOpsShop
{
    public const string KEY = "FIRST_OPEN_LiveOpsShop";
}

/// <summary>The daily challenge has been opened today.</summary>
public static class DailyChallengePref
{
    public const string KEY = "FIRST_OPEN_DC";
}

/// <summary>The daily-challenge stage that was started last today.</summary>
public static class IDStageCurrentPlay
{
    public const string KEY = "IDStageCurrentPlay";
}

/// <summary>The daily rewards have been opened today.</summary>
public static class DailyRewardPref
{
    public const string KEY = "FIRST_OPEN_DR";
}

/// <summary>When the daily shop's next free video is allowed, in Unix seconds.</summary>
public static class DailyShopRewardVideo
{
    public const string KEY = "CURRENT_TIME";
}

/// <summary>The fifth stage has been opened.</summary>
public static class FirstOpen
{
    public const string FIRST_OPEN_STAGE5 = "FIRST_OPEN_STAGE5";
}
