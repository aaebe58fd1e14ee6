/*
 * Maps an item's JSON to fields, from which the rest of this partial class works out combat power
 * and effect text keys. FakeData fills baseDatas, levelBonus and levelUpPrice there when they are
 * null or empty.
 */
namespace kwb.Data;

/// <summary>One owned item: a piece of the hero's gear, a tower or a dojo.</summary>
public partial class EquipmentData
{
    [JsonProperty("item_id")]
    public int equipmentId;

    [JsonProperty("item_name")]
    public required string name;

    [JsonProperty("level")]
    public int currentLevel;

    [JsonProperty("item_description")]
    public required string description;

    [JsonProperty("item_type")]
    public EquipmentType equipmentType;

    /// <summary>
    /// Makes FakeData take baseAtkS and basehpS in place of baseAtk and baseHp.
    /// </summary>
    [JsonProperty("item_super")]
    public bool isSupper;

    /// <summary>
    /// FakeData takes 1 for unset and raises it to 50.
    /// </summary>
    [JsonProperty("max_level")]
    public int maxLevel;

    /// <summary>
    /// Combat power grows by 1.15 for each step above 1: rarity 3 gives 1.15 squared, about 1.32.
    /// </summary>
    [JsonProperty("item_current_rarity")]
    public Rarity currentRarity;

    /// <summary>
    /// ItemCombatPower reads only the first line, so the order matters.
    /// </summary>
    [JsonProperty("base_stats")]
    public required List<StatData> baseDatas;

    [JsonProperty("effect_bonus")]
    public required List<StatData> effectBonus;

    [JsonProperty("level_bonus")]
    public required List<StatData> levelBonus;

    [JsonProperty("next_level_bonus")]
    public required List<StatData> nextLevelBonus;

    [JsonProperty("level_down_reward")]
    public required List<BaseRewardData> levelDownReward;

    [JsonProperty("level_up_price")]
    public required List<ResourceData> levelUpPrice;

    [JsonProperty("item_effect")]
    public required List<string> equipmentEffectDescriptions;

    [JsonProperty("_id")]
    public required string dataId;

    [JsonProperty("addon_type")]
    public EquipmentAddonType addonType;

    [JsonProperty("addon_hp")]
    public float addonHP;

    [JsonProperty("addon_atk")]
    public float addonATK;

    [JsonProperty("building_effect")]
    public required List<string> buildingEffectDescriptions;
    public bool checkUnlockBuildingChapter;
}
