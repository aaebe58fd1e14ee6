namespace kwb.Data;

/// <summary>The file of merge rules.</summary>
public class EquipmentMergeRuleDataResponse : CamelEnvelope<EquipmentMergeRuleData>;

/// <summary>The merge rules, one for each rarity.</summary>
public class EquipmentMergeRuleData
{
    public string? name;

    [JsonProperty("file_name")]
    public string? fileName;
    public string? version;
    public string? md5;
    public required List<ConfigMergeRule> config;
}

/// <summary>What merging an item of one rarity takes, and what downgrading it gives.</summary>
public class ConfigMergeRule
{
    public Rarity rarity;

    [JsonProperty("can_upgrade")]
    public bool canUpgrade;

    [JsonProperty("can_downgrade")]
    public bool canDowngrade;

    [JsonProperty("upgrade_require_item_id")]
    public int numberItemRequire;

    [JsonProperty("upgrade_require_type")]
    public int typeItemRequire;

    [JsonProperty("upgrade_require_rarity")]
    public Rarity itemRariryRequire;

    [JsonProperty("upgrade_require_rarity_count")]
    public int requireItemCount;

    [JsonProperty("downgrade_to_rarity")]
    public int rarityTargetDowngrade;

    [JsonProperty("downgrade_material_reward")]
    public int rewardDowngrade;
}

/// <summary>The packaged tier-up rules of buildings.</summary>
public class BuildingTierUpRuleDataResponse : CamelEnvelope<List<BuildingTierUpRuleData>>;

/// <summary>The fragments that a building of one rarity needs to tier up.</summary>
public class BuildingTierUpRuleData
{
    public int rarity;

    [JsonProperty("can_tier_up")]
    public bool canTierUp;

    [JsonProperty("can_tier_down")]
    public bool canTierDown;

    [JsonProperty("tier_up_require_fragment")]
    public int tierUpRequireFragment;

    [JsonProperty("tier_up_require_fragment_s")]
    public int tierUpRequireFragmentS;
}
