namespace kwb.Data;

/// <summary>The file "iap".</summary>
public class IAPDataResponse
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required IAPData data;
}

/// <summary>The content of the fund file.</summary>
public class IAPData
{
    public required string name;

    [JsonProperty("file_name")]
    public string? fileName;
    public required string version;
    public string? md5;
    public required IAPConfig config;
}

/// <summary>The four funds.</summary>
public class IAPConfig
{
    [JsonProperty("growth_funds")]
    public required GrowthFundsData growthFundsData;
    public required GrowthFundsData challenge_funds;
    public required GrowthFundsData meteor_funds;
    public required GrowthFundsData treasure_funds;

    [JsonProperty("daily_discount")]
    public DailyDiscountData? dailyDiscountData;
}

/// <summary>One fund: rewards that unlock with progress.</summary>
public class GrowthFundsData
{
    [JsonProperty("offer_id")]
    public int offerID;

    [JsonProperty("offer_start_condition")]
    public int offerStartCondition;

    [JsonProperty("offer_expiry_value")]
    public int offerExpiryValue;

    [JsonProperty("offer_special_condition")]
    public int offerSpecialCondition;

    [JsonProperty("offer_special_condition_value")]
    public int offerSpecialConditionValue;

    [JsonProperty("packages_group")]
    public required List<GroupPackageData> groupPackages;
}

/// <summary>The tiers of a fund.</summary>
public class GroupPackageData
{
    public required List<PackageData> packages;
}

/// <summary>One tier of a fund, with its price and rewards.</summary>
public class PackageData
{
    [JsonProperty("pack_id")]
    public int packID;

    [JsonProperty("iap_id")]
    public string? iapID;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> rewardDatas;

    [JsonProperty("price")]
    public PriceData? priceData;
}

/// <summary>The answer to /funds.</summary>
public class FundsDataRespone
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required DataFunds data;
}

/// <summary>The player's tiers of each fund.</summary>
public class DataFunds
{
    public required List<GrowthFundsDataUser> growth_funds;
    public required List<GrowthFundsDataUser> challenge_funds;
    public required List<GrowthFundsDataUser> treasure_funds;
    public required List<GrowthFundsDataUser> meteor_funds;
    public required DataValue currentValue;
}

/// <summary>The player's progress in each fund.</summary>
public class DataValue
{
    public double growth_funds;
    public double challenge_funds;
    public double treasure_funds;
    public double meteor_funds;
}

/// <summary>The answer to /growth_funds.</summary>
public class GrowthFundsDataUserResponse
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required List<GrowthFundsDataUser> data;
}

/// <summary>A tier of a fund and what has been claimed of it.</summary>
public class GrowthFundsDataUser
{
    [JsonProperty("_id")]
    public int id;

    [JsonProperty("pack_id")]
    public int packID;

    [JsonProperty("pack_name")]
    public TypePack packName;
    public required List<int> progress;
    public bool status;
}

/// <summary>The tiers of a fund.</summary>
public enum TypePack
{
    None = 0,
    Free = 1,
    Premium = 2,
    Super = 3,
}

/// <summary>The answer to /claim_funds.</summary>
public class ClaimGrowthFundData
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required GrowthDataClaimReward data;
}

/// <summary>What a fund claim granted, and the funds afterwards.</summary>
public class GrowthDataClaimReward
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> rewardDatas;
    public required List<GrowthFundsDataUser> growth_funds;
    public required List<GrowthFundsDataUser> challenge_funds;
    public required List<GrowthFundsDataUser> treasure_funds;
    public required List<GrowthFundsDataUser> meteor_funds;

    [JsonProperty("user")]
    public LoginData? userData;
    public required DataValue currentValue;
}
