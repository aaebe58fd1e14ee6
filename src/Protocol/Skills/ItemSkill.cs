/*
 * Holds one fixed set of attack values, read from the "item_skill" list of a skill table.
 * Skill.BindData maps these records by id, so a repeated id throws. Unlike the records derived
 * from SkillData, it carries no power-up type and no current level.
 */
namespace kwb;

/// <summary>The attack that a picked-up item grants.</summary>
public class ItemSkill
{
    public int id;

    public string name = "";

    public string mechanics = "";

    public float combine;

    [JsonProperty("description")]
    public List<string> listDescription = [];

    [JsonProperty("damage_multiplier")]
    public float damageMultiplier;

    public float spread;

    [JsonProperty("number_of_projectiles")]
    public int numberOfProjectiles;

    [JsonProperty("fire_rate")]
    public float fireRate;

    public float cooldown;

    [JsonProperty("projectiles_flight_speed")]
    public float projectilesFlightSpeed;

    [JsonProperty("bullet_size")]
    public float bulletSize;

    [JsonProperty("area_size")]
    public float areaSize;

    public float range;

    public float duration;

    public float interval;

    public int piercing;

    public float knockback;
}
