namespace kwb.Data;

/// <summary>One line of a reward, a pack or an inventory.</summary>
public class BaseRewardData
{
    [JsonProperty("level_required")]
    public int levelRequired;

    /// <summary>A table gives the name, such as "Gold"; an answer carries the number.</summary>
    [JsonProperty("content")]
    public ResourceType type;

    [JsonProperty("item_id")]
    public int itemId;

    [JsonProperty("item_name")]
    public string? name;

    [JsonProperty("item_type")]
    public EquipmentType itemType;

    [JsonProperty("item_description")]
    public string? description;

    [JsonProperty("item_current_rarity")]
    public Rarity currentRarity;

    [JsonProperty("item_super")]
    public bool isSupper;

    [JsonProperty("is_supper")]
    public bool supperReward;

    [JsonProperty("level")]
    public int currentLevel;

    [JsonProperty("base_stats")]
    public List<StatData>? baseDatas;

    [JsonProperty("effect_bonus")]
    public List<StatData>? effectBonus;

    [JsonProperty("level_bonus")]
    public List<StatData>? levelBonus;

    [JsonProperty("level_down_reward")]
    public List<ResourceData>? levelDownReward;

    [JsonProperty("level_up_price")]
    public List<ResourceData>? levelUpPrice;

    [JsonProperty("item_effect")]
    public List<string>? equipmentEffectDescriptions;

    [JsonProperty("display_in_bag")]
    public bool displayInBag;

    /// <summary>The amount granted.</summary>
    public int value;

    /// <summary>The count held.</summary>
    public int quantity;
    public int addonType = -1;

    [JsonProperty("_id")]
    public string? dataID;

    [JsonProperty("item_mainstats")]
    public string? mainStats;

    [JsonProperty("item_starting_rarity")]
    public int startRarity;
    public bool isEquipped;

    [JsonProperty("min_level")]
    public int minLevel;

    [JsonProperty("max_level")]
    public int maxLevel;

    [JsonProperty("chest_drop_type")]
    public int chestDropType;

    /// <summary>A second key under which a line may name what it grants.</summary>
    public ResourceType TypeModify
    {
        set => type = value;
    }

    /// <summary>The copy shares this line's lists.</summary>
    public BaseRewardData Copy() => (BaseRewardData)MemberwiseClone();
}

/// <summary>An amount of one stat.</summary>
public class StatData
{
    public StatType type;
    public float value;
}

/// <summary>An amount of one resource.</summary>
public class ResourceData
{
    public ResourceType type;
    public float value;
}
