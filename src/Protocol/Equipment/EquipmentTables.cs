namespace kwb.Data;

/// <summary>The file of base stats.</summary>
public class BaseEquipmentDataResponse : CamelEnvelope<BaseEquipmentData>;

/// <summary>The base stats of items by kind and rarity.</summary>
public class BaseEquipmentData
{
    public required List<BaseData> config;

    /// <summary>The client's table, from which <see cref="EquipmentData.FakeData"/> fills an item's gaps.</summary>
    public static BaseEquipmentData? Loaded { get; set; }

    public BaseData? GetData(EquipmentType type, Rarity rarity) =>
        config?.Find(row => row.type == type && row.rarity == rarity);
}

/// <summary>The base attack and hit points of one kind of item at one rarity.</summary>
public class BaseData
{
    public EquipmentType type;
    public Rarity rarity;

    [JsonProperty("base_atk")]
    public int baseAtk;

    /// <summary>The attack of a super item.</summary>
    [JsonProperty("base_atk_s")]
    public int baseAtkS;

    [JsonProperty("base_hp")]
    public int baseHp;

    [JsonProperty("base_hp_s")]
    public int basehpS;
}

/// <summary>The stats of each gear slot by rarity.</summary>
public class EquipmentBaseData
{
    public required List<EquipmentRarityData> weapon;
    public required List<EquipmentRarityData> necklace;
    public required List<EquipmentRarityData> gloves;
    public required List<EquipmentRarityData> armor;
    public required List<EquipmentRarityData> belt;
    public required List<EquipmentRarityData> shoes;
}

/// <summary>The level-ups of each gear slot.</summary>
public class EquipmentLevelUpData
{
    public required List<EquipmentLevelUpPerTypeData> weapon;
    public required List<EquipmentLevelUpPerTypeData> necklace;
    public required List<EquipmentLevelUpPerTypeData> gloves;
    public required List<EquipmentLevelUpPerTypeData> armor;
    public required List<EquipmentLevelUpPerTypeData> belt;
    public required List<EquipmentLevelUpPerTypeData> shoes;
}

/// <summary>What one level of an item costs and gives.</summary>
public class EquipmentLevelUpPerTypeData
{
    public int level;
    public int gold_cost;
    public int design_cost;
    public required List<EquipmentRarityData> equipmentRarityDatas;
}

/// <summary>An item's stats at each rarity.</summary>
public class EquipmentRarityData
{
    public required List<RarityData> rarityDatas;
}

/// <summary>An item's stats at one rarity.</summary>
public class RarityData
{
    public required List<StatData> statDatas;
}

/// <summary>The texts of an item.</summary>
public class EquipmentDescription
{
    public int equipment_id;
    public int equipment_name;
    public int equipment_description;
    public Rarity startRarity;
    public Rarity currentRarity;
    public required List<string> equipment_effect_descriptions;
}
