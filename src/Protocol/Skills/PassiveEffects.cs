namespace kwb;

/// <summary>A skill that changes numbers instead of attacking.</summary>
public class PassiveEffects : SkillData
{
    /// <summary>The passive's value at each level.</summary>
    [JsonProperty("level")]
    public List<int> listLevelUp = [];

    public PassiveEffects Copy()
    {
        var copy = (PassiveEffects)MemberwiseClone();
        copy.listDescription = [.. listDescription];
        copy.listLevelUp = [.. listLevelUp];
        return copy;
    }
}
