namespace kwb.Data;

/// <summary>The answer to /monthly_card.</summary>
public class IAPMonthlyCardDataResponse : SnakeEnvelope<List<IAPMonthlyCardData>>;

/// <summary>A monthly card, on offer or running.</summary>
public class IAPMonthlyCardData
{
    [JsonProperty("iap_id")]
    public required string iapID;
    public required string default_sku;

    [JsonProperty("pack_id")]
    public int packID;

    [JsonProperty("pack_name")]
    public required string packName;
    public int discount;

    [JsonProperty("expiry_date")]
    public int expiryDate;
    public required PriceMonthlyCard price;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> itemList;

    [JsonProperty("daily_reward")]
    public required List<BaseRewardData> dailyReward;
    public required List<Bonus> bonus;

    [JsonProperty("time_left")]
    public int? timeLeftIAP;

    [JsonProperty("is_claim_daily_reward")]
    public bool isClaim;
}

/// <summary>A monthly card's price.</summary>
public class PriceMonthlyCard
{
    [JsonProperty("_id")]
    public required string id;

    [JsonProperty("price_type")]
    public required string priceType;
    public float value;
}

/// <summary>A perk of a monthly card.</summary>
public class Bonus
{
    [JsonProperty("bonus_id")]
    public int bonusID;

    [JsonProperty("bonus_content")]
    public required string bonusContent;

    [JsonProperty("bonus_type")]
    public string? bonusType;
    public int value;
}

/// <summary>The kinds of perk.</summary>
public enum BonusType
{
    None = 0,
    PatrolEarning = 1,
}

/// <summary>The answer to /monthly_card and /claim_monthly_card.</summary>
public class MonthlyCardRewardResponse : SnakeEnvelope<MonthlyCardReward>;

/// <summary>What a card granted, and the cards afterwards.</summary>
public class MonthlyCardReward
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> itemList;

    [JsonProperty("monthly_card")]
    public required List<IAPMonthlyCardData> monthlyCardData;
    public required userMonthlyCard user;
}

/// <summary>The part of the profile that a card changes.</summary>
public class userMonthlyCard
{
    public int gem;

    [JsonProperty("skip_ads")]
    public bool skipAds;
    public int energy;
    public int energy_ads_remain;
    public int energy_gem_remain;
    public long last_energy_regen_date;
    public int max_energy_amount;
    public long next_energy_regen_date;
}

/// <summary>The answer to /claim_ads_reward.</summary>
public class GemRewardMonthlyCardDataResponse : SnakeEnvelope<GemRewardMonthlyCardData>;

/// <summary>The gems paid for an ad.</summary>
public class GemRewardMonthlyCardData
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> gemRewardItemList;
    public required GemRewardUserData user;
}

/// <summary>The gems held and the ads left today.</summary>
public class GemRewardUserData
{
    [JsonProperty("gem")]
    public int gemRewardUser;

    [JsonProperty("limit_ads_monthly_card_shop")]
    public int limitAdsMonthlyCard;
}
