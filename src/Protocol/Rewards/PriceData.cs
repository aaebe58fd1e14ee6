namespace kwb.Data;

/// <summary>What something costs, and how often a day it may be bought.</summary>
public class PriceData
{
    [JsonProperty("price_type")]
    public CostType priceType;

    [JsonProperty("value")]
    public float priceValue;

    [JsonProperty("buy_limit_per_day")]
    public int countLimitPerDay;

    /// <summary>Which key a Key or BuildingKey price takes.</summary>
    [JsonProperty("price_rarity")]
    public Rarity priceRarity;

    [JsonProperty("_id")]
    public string? dataId;
}

/// <summary>What a price is paid in.</summary>
public enum CostType
{
    Free = 0,
    Ads = 1,
    Gold = 2,
    Gem = 3,
    Key = 4,
    IAP = 5,
    BuildingKey = 6,
    None = 7,
}
