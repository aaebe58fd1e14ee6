namespace kwb.Data;

/// <summary>The answer to /starter_pack, /blue_revolver and /undoubtedly_need.</summary>
public class StarterPackDataResponse : SnakeEnvelope<List<StarterPackData>>;

/// <summary>A timed set of starter packs.</summary>
public class StarterPackData
{
    [JsonProperty("offer_id")]
    public int OfferId;

    [JsonProperty("items")]
    public required List<StarterIapPack> Pack;

    [JsonProperty("pack_expiry")]
    public long Expiry;
}

/// <summary>One starter pack.</summary>
public class StarterIapPack
{
    [JsonProperty("pack_id")]
    public int PackId;

    [JsonProperty("iap_id")]
    public string? IapID;

    [JsonProperty("priceGem")]
    public required PriceData Price;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
}

/// <summary>The answer to /new_starter_pack.</summary>
public class NewStarterPackDataResponse : SnakeEnvelope<List<NewStarterPackData>>;

/// <summary>A pack that is bought once and claimed over three days.</summary>
public class NewStarterPackData
{
    public const int DayCount = 3;

    [JsonProperty("pack_id")]
    public int PackId;

    [JsonProperty("iap_id")]
    public string? IapId;

    [JsonProperty("pack_name")]
    public required string PackName;

    [JsonProperty("price")]
    public required PriceData Price;

    [JsonProperty("item_list_day_1")]
    public required List<BaseRewardData> ItemListDay1;

    [JsonProperty("item_list_day_2")]
    public required List<BaseRewardData> ItemListDay2;

    [JsonProperty("item_list_day_3")]
    public required List<BaseRewardData> ItemListDay3;

    [JsonProperty("expiry")]
    public long Expiry;
    public long bought_date;
    public bool is_bought;
    public StarterPackBuyStatus status_day_1;
    public StarterPackBuyStatus status_day_2;
    public StarterPackBuyStatus status_day_3;
}

/// <summary>The state of one day of the three-day pack.</summary>
public enum StarterPackBuyStatus
{
    LOCK = 0,
    CLAIMABLE = 1,
    CLAIMED = 2,
}

/// <summary>The answer to /new_starter_pack and /claim_new_starter_pack.</summary>
public class ClaimNewStarterPackResponse : SnakeEnvelope<ClaimNewStarterPack>;

/// <summary>What a day of the three-day pack granted.</summary>
public class ClaimNewStarterPack
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
    public LoginData? user;
}
