namespace kwb.Data;

/// <summary>The answer to /shop_live_ops.</summary>
public class EndlessGoodiesDataResponse : SnakeEnvelope<EndlessGoodiesData>;

/// <summary>The chain of endless-goodies packs.</summary>
public class EndlessGoodiesData
{
    /// <summary>How many packs the answer lists, from the next one on.</summary>
    public const int PacksAhead = 3;

    /// <summary>They open with the rookie gifts.</summary>
    public const GameFeatureUnlock Gate = GameFeatureUnlock.UNLOCK_ROOKIEGIFT;

    [JsonProperty("shop_live_ops_expiry")]
    public long Expiry;

    [JsonProperty("shop_live_ops")]
    public required List<IapEndlessGoodies> packs;
}

/// <summary>One pack of the chain.</summary>
public class IapEndlessGoodies
{
    [JsonProperty("pack_id")]
    public int packId;

    [JsonProperty("iap_id")]
    public string? iapId;
    public required PriceData price;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> ItemDatas;
}

/// <summary>The answer to /shop_live_ops.</summary>
public class BuyEndlessDataResponse : SnakeEnvelope<BuyEndlessData>;

/// <summary>What a pack granted, and the rest of the chain.</summary>
public class BuyEndlessData
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> rewardData;

    [JsonProperty("shop_live_ops_expiry")]
    public long Expiry;

    [JsonProperty("shop_live_ops")]
    public required List<IapEndlessGoodies> packs;
    public LoginData? user;
}
