namespace kwb;

/// <summary>An attack of the hero, a tower or a crew. Every list holds one entry per level.</summary>
public class ActiveSkill : SkillData
{
    /// <summary>Its length bounds the level index.</summary>
    [JsonProperty("level")]
    public List<int> listLevel = [];

    /// <summary>Factor on the owner's base damage.</summary>
    [JsonProperty("damage_multiplier")]
    public List<float> listDamageMultiplier = [];

    [JsonProperty("number_of_projecttiles")]
    public List<int> listNumberOfProjecttiles = [];

    /// <summary>Seconds between the shots of one volley.</summary>
    [JsonProperty("fire_rate")]
    public List<float> listFireRate = [];

    /// <summary>Seconds of rest after a volley.</summary>
    [JsonProperty("cooldown")]
    public List<float> listCooldown = [];

    [JsonProperty("projectiles_flight_speed")]
    public List<float> listProjectilesFlightSpeed = [];

    /// <summary>Speed of a second flight phase; may be empty.</summary>
    [JsonProperty("projectiles_flight_speed_2")]
    public List<float> listProjectilesFlightSpeed2 = [];

    [JsonProperty("bullet_size")]
    public List<float> listBulletSize = [];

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

    /// <summary>The skill that must be held before this one's evolution is offered.</summary>
    public int prereqId;

    public int evoId;

    /// <summary>Set on a summon's copy when an equipped gadget relates to the skill.</summary>
    [JsonIgnore]
    public bool isGadgetSkill;

    /// <summary>Set on a building's copy from its Slow stat.</summary>
    [JsonIgnore]
    public float slowPercentage;

    /// <summary>A copy that shares no list with this record and keeps its run-time values.</summary>
    public ActiveSkill Copy()
    {
        var copy = (ActiveSkill)MemberwiseClone();
        copy.listDescription = [.. listDescription];
        copy.listLevel = [.. listLevel];
        copy.listDamageMultiplier = [.. listDamageMultiplier];
        copy.listNumberOfProjecttiles = [.. listNumberOfProjecttiles];
        copy.listFireRate = [.. listFireRate];
        copy.listCooldown = [.. listCooldown];
        copy.listProjectilesFlightSpeed = [.. listProjectilesFlightSpeed];
        copy.listProjectilesFlightSpeed2 = [.. listProjectilesFlightSpeed2];
        copy.listBulletSize = [.. listBulletSize];
        copy.listAreaSize = [.. listAreaSize];
        copy.listDuration = [.. listDuration];
        copy.listInterval = [.. listInterval];
        copy.listPiercing = [.. listPiercing];
        copy.listKnockback = [.. listKnockback];
        return copy;
    }
}
