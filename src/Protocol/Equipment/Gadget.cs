namespace kwb.Data;

/// <summary>One tech part.</summary>
public class Gadget
{
    public required string content;

    [JsonProperty("item_id")]
    public int itemID;

    [JsonProperty("item_name")]
    public required string itemName;

    [JsonProperty("item_type")]
    public int itemType;

    [JsonProperty("item_relate_skill")]
    public required List<int> itemRelateSkill;

    [JsonProperty("item_current_rarity")]
    public Rarity current_rarity;

    [JsonProperty("item_bonus_hp")]
    public float bonusHP;

    [JsonProperty("item_bonus_atk")]
    public float bonusAtk;

    [JsonProperty("item_effect")]
    public required List<string> techPartDescriptions;

    [JsonProperty("item_effect_bonus")]
    public required List<StatData> techPartBonus;
    public required string _id;
    public bool isNotified;
}

/// <summary>The instance id of the tech part in each slot.</summary>
public class GadgetSlots
{
    public string? attack_1;
    public string? attack_2;
    public string? attack_3;
    public string? defense_1;
    public string? defense_2;
    public string? defense_3;
}

/// <summary>The answer to /gadgets.</summary>
public class GadgetDataResponse : SnakeEnvelope<GadgetsData>;

/// <summary>The player's tech parts.</summary>
public class GadgetsData
{
    [JsonProperty("gadgets")]
    public required List<Gadget> gadgetsData;
}

/// <summary>The answer to /merge_gadget and /merge_all_gadget.</summary>
public class MergeGadgetsDataResponse : SnakeEnvelope<MergeGadgetsData>;

/// <summary>The tech parts that a merge made.</summary>
public class MergeGadgetsData
{
    [JsonProperty("merge_list")]
    public required List<Gadget> gadgetsData;

    [JsonProperty("user")]
    public LoginData? loginData;
}
