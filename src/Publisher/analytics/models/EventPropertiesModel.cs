using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>What one event says of its own. Sections and texts that it does not have are left out.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class EventPropertiesModel
{
    [JsonProperty("context")]
    public ContextModel? Context;

    [JsonProperty("funnel")]
    public FunnelModel? Funnel;

    [JsonProperty("transaction")]
    public TransactionModel? Transaction;

    [JsonProperty("items")]
    public ItemsModel? Items;

    [JsonProperty("ad_infos")]
    public AdInfoModel? AdInfos;

    [JsonProperty("game_economy")]
    public GameEconomyModel? GameEconomy;
}
