namespace kwb;

/// <summary>An attack of the hero, a tower or a crew.</summary>
public class ActiveSkill : AttackSkillData
{
    [JsonProperty("number_of_projecttiles")]
    public List<int> listNumberOfProjecttiles = [];

    [JsonProperty("projectiles_flight_speed")]
    public List<float> listProjectilesFlightSpeed = [];

    /// <summary>Speed of a second flight phase; may be empty.</summary>
    [JsonProperty("projectiles_flight_speed_2")]
    public List<float> listProjectilesFlightSpeed2 = [];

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
