namespace kwb;

/// <summary>What every in-run skill record has, whatever its kind.</summary>
public class SkillData
{
    public const string AppliedNotifcation = "Powerup.AppliedNotifcation";

    public int id;

    /// <summary>Display name; for an ultimate also the pool tag of its projectile.</summary>
    public string name = "";

    /// <summary>The picture of a town record whose id, and with it the id's icon, also belongs to a skill of the hero.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? icon;

    public string mechanics = "";

    /// <summary>One text per level.</summary>
    [JsonProperty("description")]
    public List<string> listDescription = [];

    public PowerupType powerupType;

    /// <summary>Level reached in the running battle; 0 means not taken.</summary>
    [JsonIgnore]
    public int currentLevel;
}
