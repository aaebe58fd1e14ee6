namespace kwb;

/// <summary>The evolution of a skill or a gun. It has no levels.</summary>
public class EvoSkill : SkillData
{
    public float combine;

    [JsonProperty("damage_multiplier")]
    public float damageMultiplier;

    [JsonProperty("number_of_projectiles")]
    public int numberOfProjectiles;

    /// <summary>Seconds between the shots of one volley.</summary>
    [JsonProperty("fire_rate")]
    public float fireRate;

    public float spread;

    /// <summary>Seconds of one attack cycle.</summary>
    public float cooldown;

    [JsonProperty("projectiles_flight_speed")]
    public float projectilesFlightSpeed;

    [JsonProperty("bullet_size")]
    public float bulletSize;

    [JsonProperty("area_size")]
    public float areaSize;

    public float duration;

    public float interval;

    public int piercing;

    public float knockback;

    /// <summary>Set on a summon's copy when an equipped gadget relates to the skill.</summary>
    [JsonIgnore]
    public bool isGadgetSkill;

    public EvoSkill Copy()
    {
        var copy = (EvoSkill)MemberwiseClone();
        copy.listDescription = [.. listDescription];
        return copy;
    }
}
