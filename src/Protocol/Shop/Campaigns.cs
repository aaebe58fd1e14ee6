/*
 * Models the JSON exchanged for campaigns as plain data with no logic. A response wraps a list of
 * campaigns, and each one nests its packs, trigger conditions, repeat conditions, restrictions and
 * assets. A purchase is answered by a separate claim type that holds the granted items and an
 * optional profile. JsonProperty sets a field's JSON key; a field without it goes by its own name,
 * so renaming that field changes the protocol.
 */
namespace kwb.Data;

/// <summary>The answer to /campaign.</summary>
public class CRMCampaignDataResponse : SnakeEnvelope<List<CRMCampaignData>>;

/// <summary>An offer that is triggered by how the player plays.</summary>
public class CRMCampaignData
{
    [JsonProperty("id")]
    public int campaignID;

    [JsonProperty("name")]
    public required string campaignName;

    [JsonProperty("description")]
    public required string campaignDescription;

    [JsonProperty("iap_pack")]
    public required List<CRMCampaignIAPPack> IapPacks;

    [JsonProperty("appear")]
    public required List<string> campaignAppearLocation;

    /// <summary>
    /// The key is singular although it holds a list, as with "trigger_rule", which is one string
    /// beside it.
    /// </summary>
    [JsonProperty("trigger_condition")]
    public required List<CRMCapaignTriggerCondition> CampaignTriggerConditions;

    [JsonProperty("trigger_rule")]
    public required string campaignRule;

    [JsonProperty("start")]
    public long campaignStart;

    [JsonProperty("end")]
    public long campaignEnd;

    [JsonProperty("timer")]
    public long campaignTimer;

    [JsonProperty("buy_chances")]
    public int campaignBuyChances;

    [JsonProperty("order")]
    public int campaignOrder;

    [JsonProperty("repeat_condition")]
    public required List<CRMCampaignRepeatCondition> campaignRepeatCondition;

    [JsonProperty("repeat")]
    public bool campaignRepeat;

    [JsonProperty("repeat_times")]
    public long campaignRepeatTimes;

    [JsonProperty("repeat_cooldown")]
    public long campaignRepeatCooldown;

    [JsonProperty("repop_mainmenu")]
    public bool campaignRepopupMainMenu;

    /// <summary>
    /// Nullable, unlike the trigger and repeat conditions, so check for null before looping over it
    /// or the tags below.
    /// </summary>
    [JsonProperty("restriction")]
    public List<CRMCampaignRestriction>? campaignRestrictions;

    [JsonProperty("restriction_tag")]
    public List<string>? campaignRestrictionTags;

    [JsonProperty("asset")]
    public required List<CRMCampaignAsset> campaignAssets;

    [JsonProperty("template")]
    public int campaignTemplate;

    [JsonProperty("remind_popup")]
    public int remind_popupIndex;
}

/// <summary>One pack of a campaign.</summary>
public class CRMCampaignIAPPack
{
    /// <summary>
    /// This is the pack's own name; the same key one level up, on the campaign, names the whole
    /// campaign.
    /// </summary>
    [JsonProperty("name")]
    public string? campaignName;

    [JsonProperty("id")]
    public int packId;

    [JsonProperty("sku")]
    public string campaignSku = "";

    [JsonProperty("price")]
    public PriceData? campaignPrice;

    /// <summary>
    /// Null means no original price was given, which a plain float could not tell apart from a
    /// price of 0.
    /// </summary>
    [JsonProperty("original_price")]
    public float? campaignOiginalPrice;

    [JsonProperty("discount_percentage")]
    public float campaignDiscountPercentage;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> campaignRewardList;
    /// <summary>
    /// Has no JsonProperty, so the key is "status" itself.
    /// </summary>
    public int status;

    [JsonProperty("last_reward")]
    public bool lastReward;
}

/// <summary>One condition under which a campaign starts.</summary>
public class CRMCapaignTriggerCondition
{
    /// <summary>
    /// These three field names are the JSON keys, underscores included, so they must keep their
    /// spelling.
    /// </summary>
    public CRMTriggerConditionEnum condition_type;
    public required string condition_operation;
    public int condition_value;
}

/// <summary>One condition under which a campaign comes back.</summary>
public class CRMCampaignRepeatCondition
{
    /// <summary>
    /// Shaped like a trigger condition but typed with a different enum, so the same number can't be
    /// assumed to mean the same in both.
    /// </summary>
    public CRMRepeatConditionType condition_type;
    public required string condition_operation;
    public int condition_value;
}

/// <summary>One limit on who sees a campaign.</summary>
public class CRMCampaignRestriction
{
    /// <summary>
    /// The keys here drop the prefix: restriction_type is read from "type", whereas a trigger
    /// condition's type is read from "condition_type".
    /// </summary>
    [JsonProperty("type")]
    public int restriction_type;

    [JsonProperty("operation")]
    public required string restriction_operation;

    [JsonProperty("value")]
    public int restriction_value;
}

/// <summary>One picture of a campaign; its type is a <see cref="CRMAssetType"/>.</summary>
public class CRMCampaignAsset
{
    /// <summary>
    /// Held as a plain int, so comparing it with a CRMAssetType member needs a cast.
    /// </summary>
    [JsonProperty("type")]
    public int asset_type;

    [JsonProperty("value")]
    public required string asset_value;
}

/// <summary>The answer to /buy_campaign.</summary>
public class CRMPopupDataClaimResponse : SnakeEnvelope<CRMPopupDataClaim>;

/// <summary>What a campaign pack granted.</summary>
public class CRMPopupDataClaim
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
    public LoginData? user;
}
