namespace kwb;

/// <summary>The columns that attacks and ultimates share. Every list holds one entry per level.</summary>
public abstract class AttackSkillData : SkillData
{
    /// <summary>Its length bounds the level index.</summary>
    [JsonProperty("level")]
    public List<int> listLevel = [];

    /// <summary>Factor on the owner's base damage.</summary>
    [JsonProperty("damage_multiplier")]
    public List<float> listDamageMultiplier = [];

    /// <summary>Seconds between the shots of one volley; for an ultimate, between its volleys.</summary>
    [JsonProperty("fire_rate")]
    public List<float> listFireRate = [];

    /// <summary>Seconds of rest after a volley.</summary>
    [JsonProperty("cooldown")]
    public List<float> listCooldown = [];

    [JsonProperty("bullet_size")]
    public List<float> listBulletSize = [];

    /// <summary>For an ultimate, how far its volleys reach.</summary>
    [JsonProperty("area_size")]
    public List<float> listAreaSize = [];

    /// <summary>Seconds a projectile or effect lasts.</summary>
    [JsonProperty("duration")]
    public List<float> listDuration = [];

    /// <summary>Seconds between the ticks of a repeating effect.</summary>
    [JsonProperty("interval")]
    public List<float> listInterval = [];

    [JsonProperty("piercing")]
    public List<int> listPiercing = [];

    [JsonProperty("knockback")]
    public List<float> listKnockback = [];
}
