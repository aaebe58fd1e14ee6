namespace kwb;

/// <summary>The file "character".</summary>
public class CharacterDataResponse : SnakeEnvelope<CharacterData>;

/// <summary>The content of the character file.</summary>
public class CharacterData
{
    [JsonProperty("config")]
    public required Character c;
}

/// <summary>The hero before any equipment or talent.</summary>
public class Character
{
    [JsonProperty("base_stats")]
    public required BaseStats baseStats;

    [JsonProperty("talent_tree")]
    public TalentTree? talentTree;
    public required Equipment equipment;

    [JsonProperty("gameplay_items")]
    public GameplayItems? gameplayItems;

    /// <summary>The guns the hero may carry.</summary>
    public class Equipment
    {
        [JsonProperty("weapons")]
        public required List<int> listIDWeapons;
    }
}

/// <summary>The hero's starting stats.</summary>
public class BaseStats
{
    public int id;
    public int attack;
    public int hp;

    [JsonProperty("movement_speed")]
    public int movementSpeed;
    public int armor;
    public int restoration;

    [JsonProperty("crit_rate")]
    public int critRate;

    [JsonProperty("crit_damage")]
    public int critDamage;

    [JsonProperty("skill_damage_bonus")]
    public int skillDamageBonus;

    [JsonProperty("skill_cooldown_reduction")]
    public int skillCooldownReduction;

    [JsonProperty("projectile_speed_bonus")]
    public int projectileSpeedBonus;

    [JsonProperty("projectile_size_bonus")]
    public int projectileSizeBonus;

    [JsonProperty("item_loot_range")]
    public float itemLootRange;

    [JsonProperty("dark_vision_radius")]
    public int darkVisionRadius;

    /// <summary>The experience needed for each level in battle.</summary>
    [JsonProperty("exp_levelup")]
    public List<int>? listExpLevelup;
}

/// <summary>A section of the character file that holds nothing.</summary>
public class TalentTree;

/// <summary>A section of the character file that holds nothing.</summary>
public class GameplayItems;
