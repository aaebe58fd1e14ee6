/*
 * Describes the two piggy bank answers, one that lists banks and one that follows a purchase. Both
 * put an error code beside "data", but the first holds a list there and the second a single
 * object. They share one bank type, so the bank returned after a purchase has the same shape as a
 * listed one.
 */
namespace kwb.Data;

/// <summary>The answer to GET /piggy_bank.</summary>
public class PiggyBankUserResponse
{
    [JsonProperty("error_code")]
    public int ErrorCode;

    [JsonProperty("data")]
    public required List<PiggyBankUserData> PiggyBankUserDataConfig;
}

/// <summary>The answer to POST /piggy_bank.</summary>
public class PiggyBankPurchaseData
{
    [JsonProperty("error_code")]
    public int ErrorCode;

    [JsonProperty("data")]
    public required PiggyBankItemList PiggyBankItemLists;
}

/// <summary>What a broken piggy bank held, and the next bank.</summary>
public class PiggyBankItemList
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> BaseRewardDatas;

    /// <summary>
    /// Null when the answer carries no further bank, so check it before replacing the bank on show.
    /// </summary>
    [JsonProperty("piggy_bank")]
    public PiggyBankUserData? PiggyBankUserData;
}

/// <summary>A piggy bank and how full it is.</summary>
public class PiggyBankUserData
{
    [JsonProperty("_id")]
    public string? Id;

    [JsonProperty("iap_id")]
    public string? IAPId;

    [JsonProperty("pack_name")]
    public string? PackName;

    [JsonProperty("pack_id")]
    public int PackId;

    [JsonProperty("price")]
    public required PriceData Price;

    [JsonProperty("current_gem")]
    public int CurrentGem;

    [JsonProperty("description")]
    public string? Description;

    [JsonProperty("current_progress")]
    public float CurrentProgress;

    [JsonProperty("current_value")]
    public float CurrentValue;

    /// <summary>
    /// The gem bounds are ints and pair with current_gem, while the value bounds further down are
    /// floats and pair with current_value.
    /// </summary>
    [JsonProperty("min_gem")]
    public int MinGem;

    [JsonProperty("max_gem")]
    public int MaxGem;

    [JsonProperty("min_value")]
    public float MinValue;

    [JsonProperty("max_value")]
    public float MaxValue;

    /// <summary>
    /// Null means no expiry was sent, which is distinct from a timestamp of 0.
    /// </summary>
    [JsonProperty("expiry_date")]
    public long? ExpiryDate;
}
