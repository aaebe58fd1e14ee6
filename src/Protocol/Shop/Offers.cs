namespace kwb.Data;

/// <summary>What the packs of all one-screen offers have in common.</summary>
public class OfferPack
{
    [JsonProperty("pack_id")]
    public int PackId;

    [JsonProperty("iap_id")]
    public string? IapId;

    [JsonProperty("pack_name")]
    public string PackName = "";

    [JsonProperty("price")]
    public PriceData? Price;

    [JsonProperty("item_list")]
    public List<BaseRewardData> ItemList = [];
}

/// <summary>The rewards of an offer and the profile that holds them.</summary>
public class OfferGrant
{
    [JsonProperty("user")]
    public LoginData? UserData;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> ItemList;
}

/// <summary>The rewards of a kick-start offer and the profile that holds them.</summary>
public class KickStartGrant
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
    public LoginData? user;
}

/// <summary>The details of the purple gauntlet; there are none.</summary>
public class PurpleGauntInfo;

/// <summary>A pack of the need-more-upgrade offer.</summary>
public class NeedMoreUpgradeData : OfferPack
{
    [JsonProperty("discount_value")]
    public int DiscountValue;

    [JsonProperty("need_more_upgrade_expiry")]
    public long? Expiry;
}

/// <summary>The answer to GET /need_more_upgrade.</summary>
public class NeedMoreUpgradeDataResponse : SnakeEnvelope<List<NeedMoreUpgradeData>>;

/// <summary>The answer to POST /need_more_upgrade.</summary>
public class RewardNeedMoreUpgradeData : SnakeEnvelope<RewardNeedMoreUpgrade>;

/// <summary>What buying the need-more-upgrade pack granted.</summary>
public class RewardNeedMoreUpgrade : OfferGrant;

/// <summary>A pack of the out-of-gold offer.</summary>
public class OutOfGoldData : OfferPack
{
    [JsonProperty("discount_value")]
    public int DiscountValue;

    [JsonProperty("out_of_gold_expiry")]
    public long? Expiry;
}

/// <summary>The answer to GET /out_of_gold.</summary>
public class OutOfGoldDataResponse : SnakeEnvelope<List<OutOfGoldData>>;

/// <summary>The answer to POST /out_of_gold.</summary>
public class RewardOutOfGoldData : SnakeEnvelope<RewardOutOfGold>;

/// <summary>What buying the out-of-gold pack granted.</summary>
public class RewardOutOfGold : OfferGrant;

/// <summary>A pack of the purple gauntlet offer.</summary>
public class PurpleGauntletData : OfferPack
{
    [JsonProperty("purple_gauntlet_expiry")]
    public long? Expiry;
}

/// <summary>The answer to GET /purple_gauntlet.</summary>
public class PurpleGauntletDataResponse : SnakeEnvelope<List<PurpleGauntletData>>;

/// <summary>The answer to POST /purple_gauntlet.</summary>
public class RewardPurpleGauntletData : SnakeEnvelope<RewardPurpleGauntlet>;

/// <summary>What buying the purple gauntlet pack granted.</summary>
public class RewardPurpleGauntlet : OfferGrant;

/// <summary>A pack of the survivor offer.</summary>
public class NewbieUpSaleData : OfferPack
{
    [JsonProperty("survivor_pack_expiry")]
    public long Expiry;
}

/// <summary>The answer to GET /survivor_pack.</summary>
public class NewbieUpSaleDataResponse : SnakeEnvelope<List<NewbieUpSaleData>>;

/// <summary>The answer to POST /survivor_pack.</summary>
public class RewardNewbieUpSaleData : SnakeEnvelope<RewardNewbieUpSale>;

/// <summary>What buying the survivor pack granted.</summary>
public class RewardNewbieUpSale : OfferGrant;

/// <summary>A pack of the smaller kick-start offer.</summary>
public class KickStartPack299Data : OfferPack
{
    [JsonProperty("kick_start_299_expiry")]
    public long? Expiry;
}

/// <summary>The answer to GET /kick_start_299.</summary>
public class KickStartPack299DataResponse : SnakeEnvelope<List<KickStartPack299Data>>;

/// <summary>The answer to POST /kick_start_299.</summary>
public class KickStartPack299DataClaimResponse : SnakeEnvelope<KickStartPack299DataClaim>;

/// <summary>What buying the smaller kick-start pack granted.</summary>
public class KickStartPack299DataClaim : KickStartGrant;

/// <summary>A pack of the larger kick-start offer.</summary>
public class KickStartPack499Data : OfferPack
{
    [JsonProperty("kick_start_499_expiry")]
    public long? Expiry;
}

/// <summary>The answer to GET /kick_start_499.</summary>
public class KickStartPack499DataResponse : SnakeEnvelope<List<KickStartPack499Data>>;

/// <summary>The answer to POST /kick_start_499.</summary>
public class KickStartPack499DataClaimResponse : SnakeEnvelope<KickStartPack499DataClaim>;

/// <summary>What buying the larger kick-start pack granted.</summary>
public class KickStartPack499DataClaim : KickStartGrant;

/// <summary>A pack of the kick-start shop offer.</summary>
public class KickStartShopData : OfferPack
{
    [JsonProperty("discount_value")]
    public int DiscountValue;
}

/// <summary>The answer to GET /kick_start_shop.</summary>
public class KickStartShopDataResponse : SnakeEnvelope<List<KickStartShopData>>;

/// <summary>The answer to POST /kick_start_shop.</summary>
public class KickStartShopClaimDataResponse : SnakeEnvelope<KickStartShopClaimData>;

/// <summary>What buying the kick-start shop pack granted.</summary>
public class KickStartShopClaimData : KickStartGrant;
