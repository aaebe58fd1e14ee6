namespace kwb;

/// <summary>The files "weapon" and "building_weapon".</summary>
public class WeaponDataResponse
{
    public int errorCode;

    [JsonProperty("data")]
    public WeaponDatas weaponDatas;
}

/// <summary>The content of a weapon file.</summary>
public class WeaponDatas
{
    [JsonProperty("config")]
    public Weapons datas;
}

/// <summary>A table of guns, the hero's or the towers'.</summary>
public class Weapons
{
    public List<Weapon> weapons;
}

/// <summary>One gun. Each list holds a value per level.</summary>
public class Weapon
{
    public int id;
    public string mechanics;

    [JsonProperty("level")]
    public List<int> listLevel;
    public List<string> description;

    [JsonProperty("damage_multiplier")]
    public List<float> damageMultiplier;
    public List<float> spread;

    [JsonProperty("number_of_projectiles")]
    public List<int> numberOfProjectiles;
    public List<float> fire_rate;
    public List<float> cooldown;

    [JsonProperty("projectiles_fight_speed")]
    public List<float> projectilesFightSpeed;

    [JsonProperty("bullet_size")]
    public List<float> bulletSize;

    [JsonProperty("area_size")]
    public List<float> areaSize;
    public List<float> range;
    public List<float> duration;
    public List<float> interval;
    public List<int> piercing;
    public List<float> knockback;
    public int prereqId;
    public int evoId;

    [JsonProperty("current_rarity")]
    public Rarity currentRarity;
}
