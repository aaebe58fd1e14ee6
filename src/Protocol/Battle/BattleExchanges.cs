namespace kwb.Data;

/// <summary>The answer to /finish_wave.</summary>
public class WaveFinishData : SnakeEnvelope<ItemList>;

/// <summary>The rewards of a won wave.</summary>
public class ItemList
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
}

/// <summary>The answer to /revive.</summary>
public class DataReviveResponse : CamelEnvelope<DataRevive>;

/// <summary>The balances after a revive.</summary>
public class DataRevive
{
    public int revive_token;
    public int gem;
}

/// <summary>The answer to /consume.</summary>
public class ConsumeResponse : SnakeEnvelope<ConsumeResponseData>;

/// <summary>The balances after spending in battle.</summary>
public class ConsumeResponseData
{
    public int gem;
    public int gold;
}

/// <summary>The answer to /ad/show.</summary>
public class AdsCountRespond
{
    [JsonProperty("errorCode")]
    public int error_code;
    public required DataAdsCount data;
}

/// <summary>The ad counters after an ad was shown.</summary>
public class DataAdsCount
{
    public required DataAdsStats adStats;
    public int player_segmentation;
}
