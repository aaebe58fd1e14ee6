namespace kwb.Data;

/// <summary>The answer to /challenge.</summary>
public class DailyChallengeResponse : CamelEnvelope<DailyChallengeData>;

/// <summary>Today's challenge and the player's tickets.</summary>
public class DailyChallengeData
{
    public int stage_id;

    [JsonProperty("item_list_clear")]
    public required List<BaseRewardData> itemListClear;
    public int status;
    public required MilestoneChest chapter_rewards;
    public int ticket;

    /// <summary>Those that the player has had today, with what cards and videos added.</summary>
    [JsonProperty("max_ticket")]
    public int ticketsToday;

    [JsonProperty("limit_play_challenge_ads")]
    public int adsTicket;
}

/// <summary>The chest for a number of challenges cleared.</summary>
public class MilestoneChest
{
    public int milestone;
    public int status;
    public required List<BaseRewardData> item_list;
}

/// <summary>The answer to /challenge_ads.</summary>
public class AdsTicketChallengeResponse
{
    public int errocCode;
    public required AdsTicketChallenge data;
}

/// <summary>The tickets held and the ads left today.</summary>
public class AdsTicketChallenge
{
    public int ticket;

    [JsonProperty("max_ticket")]
    public int ticketsToday;

    [JsonProperty("limit_play_challenge_ads")]
    public int adsTicket;
}

/// <summary>The answer to /claim_challenge and /sweep_challenge.</summary>
public class MileStoneChestRewardResponse
{
    public int errocCode;
    public required MilestoneChest data;

    [JsonProperty("user")]
    public LoginData? userData;
}

/// <summary>A rule that changes a challenge.</summary>
public class DailyChallengeBuffData
{
    public int id;
    public required string name;
    public string? description;
    public BuffType buffType;
}

/// <summary>Which side a challenge's buff favours.</summary>
public enum BuffType
{
    Player = 0,
    Monster = 1,
}

/// <summary>The daily-challenge file.</summary>
public class DailyChallengeConfigResponse
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required DailyChallengeConfig data;
}

/// <summary>The content of the daily-challenge file.</summary>
public class DailyChallengeConfig
{
    public required string name;

    [JsonProperty("file_name")]
    public required string fileName;
    public required string version;
    public required string md5;
    public required DailyChallengeConfigData config;
}

/// <summary>The daily-challenge stages.</summary>
public class DailyChallengeConfigData
{
    [JsonProperty("daily_challenge")]
    public required List<LevelDataStage> dailyChallengeMapConfigs;
}
