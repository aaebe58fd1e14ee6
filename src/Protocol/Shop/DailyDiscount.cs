namespace kwb.Data;

/// <summary>The answer to GET /daily_discount.</summary>
public class DailyDiscountRespone : CamelEnvelope<List<DailyDiscountData>>;

/// <summary>The discount packs, and the milestones for days with a purchase.</summary>
public class DailyDiscountData
{
    public int total_day;
    public required List<MileStone> totalDaysPurchase;
    public required List<PackDiscount> packsDiscount;

    /// <summary>When the packs of each <see cref="TypeDailyDiscount"/> come back, in Unix seconds. An older server does not say.</summary>
    public required List<long> periodEnds;
}

/// <summary>One discount pack.</summary>
public class PackDiscount
{
    public int packID;
    public string? iapID;
    public TypeDailyDiscount packType;
    public float refreshTime;
    public required PackPrice packPrice;
    public required string value;
    public required List<BaseRewardData> itemList;
}

/// <summary>How often a discount pack comes back.</summary>
public enum TypeDailyDiscount
{
    Daily = 0,
    Weekly = 1,
    Monthly = 2,
}

/// <summary>The reward for buying on <see cref="taskName"/> days.</summary>
public class MileStone
{
    public int taskName;
    public int conditionValue;
    public TaskStatus status;
    public bool isShowItemIcon;
    public required List<BaseRewardData> itemList;
}

/// <summary>The answer to POST /daily_discount.</summary>
public class DailyDiscountReturn
{
    [JsonProperty("errorCode")]
    public int error_code;
    public required DailyRewardReturn data;
}

/// <summary>The pack that was bought, and the milestones afterwards.</summary>
public class DailyRewardReturn
{
    public required PackDiscount packDiscount;
    public int value;
    public required List<BaseRewardData> itemList;
    public LoginData? user;
    public int totalDay;
    public required List<MileStone> milestone;
}

/// <summary>The answer to /claim_total_days.</summary>
public class GetMilestoneRewardRespone
{
    [JsonProperty("errorCode")]
    public int error_code;
    public required List<MileStone> data;
}
