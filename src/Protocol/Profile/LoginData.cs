namespace kwb.Data;

/// <summary>
/// The player's profile. The server is its master: the client replaces it whole from each answer that carries
/// one.
/// </summary>
public class LoginData
{
    [JsonProperty("id")]
    public required string playerID;

    /// <summary>Counts the player's changes, so that of two answers the newer is known whichever comes first.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public long revision;

    /// <summary>The short id that the player sees.</summary>
    public int seq_id;
    public string? email;
    public int id_avatar;
    public int id_frame;
    public int energy;
    public int gem;
    public int gold;

    /// <summary>Crate keys: silver opens Better, gold Excellent and S Epic. Building keys go likewise.</summary>
    [JsonProperty("silver_key")]
    public int silverKey;

    [JsonProperty("gold_key")]
    public int goldKey;

    [JsonProperty("s_key")]
    public int sKey;
    public int dna;

    [JsonProperty("avatar")]
    public required List<Avatar> avatars;

    [JsonProperty("frame")]
    public required List<Frame> frames;
    public int level;
    public float exp;
    public string? first_name;
    public string? last_name;
    public string? location;
    public string? dob;

    [JsonProperty("account_type")]
    public required string accountType;
    public string? title;
    public string? comment;
    public string? rank;
    public required List<int> friend_ids;
    public required List<int> blocked_user_ids;

    [JsonProperty("is_first_time_login")]
    public bool isFirstTimeLogin;

    [JsonProperty("skip_ads")]
    public bool skipADS;
    public required List<int> items;
    public required Evolve evolve;
    public required string created_date;

    [JsonProperty("equipment")]
    public required EquipmentDataResponse equipmentDataResponse;

    [JsonProperty("data_stage")]
    public required DataStage dataStage;

    [JsonProperty("tutorial_step")]
    public TutorialStep tutorialStep;

    /// <summary>What the server has lately made, by the digests of the keys under which it was asked for.</summary>
    [JsonProperty("latest_changes")]
    public required List<string> latestChanges;

    /// <summary>The monthly cards that are running.</summary>
    public required List<IAPMonthlyCardData> subscriptions;
    public required UlmoAccount ulmo;

    /// <summary>The session token, sent with every request.</summary>
    [JsonProperty("jwt_token")]
    public required string token;

    [JsonProperty("login_session_id")]
    public required string loginSessionID;

    [JsonProperty("register_ts")]
    public long registerTS;

    [JsonProperty("day_count")]
    public int dayCount;

    [JsonProperty("login_count")]
    public int loginCount;
    public long total_spt;

    [JsonProperty("lifetime_spend")]
    public float lifetimeSpend;

    [JsonProperty("purchase_count")]
    public int purchaseCount;

    [JsonProperty("paid_gold")]
    public int paidGold;

    [JsonProperty("free_gold")]
    public int freeGold;

    [JsonProperty("paid_gem")]
    public int paidGem;

    [JsonProperty("free_gem")]
    public int freeGem;

    [JsonProperty("revive_token")]
    public int reviveToken;
    public required string created_client_version;

    [JsonProperty("coupon_shop_expiry")]
    public long couponShopExpiry;

    [JsonProperty("is_use_coupon")]
    public bool isUseCoupon;

    [JsonProperty("game_feature_list")]
    public required List<GameFeature> gameFeatureList;

    [JsonProperty("building_silver_key")]
    public int building_silverKey;

    [JsonProperty("building_gold_key")]
    public int building_goldKey;

    [JsonProperty("building_s_key")]
    public int building_sKey;
    public required LimitRecord limit_record;
    public int sidekick_key;
    public int mount_coin;

    [JsonProperty("adStats")]
    public required DataAdsStats dataAdsStats;
}

/// <summary>The answer to the logins and to every request that changes only the profile.</summary>
public class LoginDataResponse : SnakeEnvelope<LoginData>;
