namespace kwb;

/// <summary>The ultimate of the gun with the same id. Every list holds one entry per gun level.</summary>
public class UltimateSkillData : SkillData
{
    [JsonProperty("level")]
    public List<int> listLevel = [];

    [JsonProperty("damage_multiplier")]
    public List<float> listDamageMultiplier = [];

    /// <summary>Enemies shot at per volley.</summary>
    [JsonProperty("number_of_projectiles")]
    public List<int> listNumberOfProjecttiles = [];

    /// <summary>Seconds between volleys.</summary>
    [JsonProperty("fire_rate")]
    public List<float> listFireRate = [];

    [JsonProperty("cooldown")]
    public List<float> listCooldown = [];

    [JsonProperty("projectiles_fight_speed")]
    public List<float> listProjectilesFlightSpeed = [];

    [JsonProperty("bullet_size")]
    public List<float> listBulletSize = [];

    /// <summary>How far the volleys reach.</summary>
    [JsonProperty("area_size")]
    public List<float> listAreaSize = [];

    [JsonProperty("duration")]
    public List<float> listDuration = [];

    [JsonProperty("interval")]
    public List<float> listInterval = [];

    [JsonProperty("piercing")]
    public List<int> listPiercing = [];

    [JsonProperty("knockback")]
    public List<float> listKnockback = [];
}
