/*
 * Models the shop as sections that each hold a list of packs, plus the answer to buying one pack.
 * The section id is an enum whose numbers are the protocol's own ids. A purchase returns the
 * rewards and, optionally, the updated pack in the same type the section lists, and the profile.
 */
namespace kwb.Data;

/// <summary>The answer to /shop and /first-iap.</summary>
public class ShopDataResponse : CamelEnvelope<List<GroupData>>;

/// <summary>One section of the shop.</summary>
public class GroupData
{
    /// <summary>
    /// No PackageType member is 0, so an answer without this key leaves a value that matches no
    /// section.
    /// </summary>
    [JsonProperty("item_group_ID")]
    public PackageType groupId;

    [JsonProperty("item_group_order")]
    public int groupOrder;

    [JsonProperty("item_group_start")]
    public int groupStart;

    [JsonProperty("item_group_start_value")]
    public int groupStartValue;

    [JsonProperty("item_group_expiry")]
    public int groupExpiry;

    [JsonProperty("item_group_expiry_value")]
    public int groupExpiryValue;

    [JsonProperty("item_group_special_condition")]
    public int groupSpecialCondition;

    [JsonProperty("item_group_special_condition_value")]
    public int groupSpecialConditionValue;

    [JsonProperty("items")]
    public required List<GroupItemData> packItems;
    /// <summary>
    /// Optional and without a JsonProperty, so the key is the field name; null means that no
    /// starter pack expiry was sent.
    /// </summary>
    public int? starter_pack_expiry;
}

/// <summary>One pack of a section.</summary>
public class GroupItemData
{
    [JsonProperty("pack_id")]
    public int packId;
    public string? itemName;

    [JsonProperty("value_up_open")]
    public int upOpen;

    [JsonProperty("value_down_open")]
    public int downOpen;

    [JsonProperty("free_ads_cooldown")]
    public int adsCoolDown;

    [JsonProperty("is_x2_value")]
    public bool isX2Value;
    public int discount;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> rewards;

    /// <summary>
    /// A list, although the key "cost" is singular, so one pack can carry several prices.
    /// </summary>
    [JsonProperty("cost")]
    public required List<PriceData> price;

    [JsonProperty("time_remaining")]
    public int timeRemaining;
}

/// <summary>The answer to /shop/{id}/{pack}, /first-iap and /starter_pack.</summary>
public class BuyPackDataResponse : CamelEnvelope<RewardData>;

/// <summary>What a pack granted, and the pack as it stands afterwards.</summary>
public class RewardData
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> rewards;

    /// <summary>
    /// Null when the answer does not include the pack; keep the listed one in that case.
    /// </summary>
    [JsonProperty("group_item")]
    public GroupItemData? itemData;

    [JsonProperty("user")]
    public LoginData? userData;
}

/// <summary>The ids of the shop's sections.</summary>
public enum PackageType
{
    /// <summary>
    /// The numbers travel in the JSON, so they must not be renumbered. They rise in steps of 10000:
    /// ChapterPack is 2310000 and DailyPack 2320000.
    /// </summary>
    ChapterPack = 2310000,
    DailyPack = 2320000,
    EventSuppliesPack = 2330000,
    SGradeSuppliesPack = 2340000,
    SupplyCratePack = 2350000,
    GemPack = 2360000,
    GoldPack = 2370000,
    /// <summary>
    /// A section of its own: code that handles SGradeSuppliesPack (2340000) does not match this id
    /// (2380000) unless it tests for both.
    /// </summary>
    SGradeSuppliesPack_building = 2380000,
    SupplyCratePack_building = 2390000,
}
