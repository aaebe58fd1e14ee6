/*
 * Maps a weapon file onto objects, from WeaponDataResponse through WeaponDatas and Weapons to the
 * single Weapon. The hero's and the towers' tables share these types, so a changed key or field
 * affects both.
 */
namespace kwb;

/// <summary>The files "weapon" and "building_weapon".</summary>
public class WeaponDataResponse
{
    /// <summary>
    /// The status and the data key are declared here, without an envelope base class.
    /// </summary>
    public int errorCode;

    [JsonProperty("data")]
    public required WeaponDatas weaponDatas;
}

/// <summary>The content of a weapon file.</summary>
public class WeaponDatas
{
    [JsonProperty("config")]
    public required Weapons datas;
}

/// <summary>A table of guns, the hero's or the towers'.</summary>
public class Weapons
{
    public required List<Weapon> weapons;
}

/// <summary>One gun. Each list holds a value per level.</summary>
public class Weapon
{
    public int id;
    public string? mechanics;

    /// <summary>
    /// The lists run side by side: a new level needs a value in each, or indexing the shorter one
    /// by level throws.
    /// </summary>
    [JsonProperty("level")]
    public required List<int> listLevel;
    public List<string>? description;

    [JsonProperty("damage_multiplier")]
    public required List<float> damageMultiplier;
    public required List<float> spread;

    [JsonProperty("number_of_projectiles")]
    public required List<int> numberOfProjectiles;
    public required List<float> fire_rate;
    public required List<float> cooldown;

    [JsonProperty("projectiles_fight_speed")]
    public required List<float> projectilesFightSpeed;

    [JsonProperty("bullet_size")]
    public required List<float> bulletSize;

    /// <summary>
    /// May be absent, so test for null before indexing.
    /// </summary>
    [JsonProperty("area_size")]
    public List<float>? areaSize;
    public required List<float> range;
    public required List<float> duration;
    public required List<float> interval;
    public required List<int> piercing;
    public required List<float> knockback;
    public int prereqId;
    public int evoId;

    [JsonProperty("current_rarity")]
    public Rarity currentRarity;
}
