namespace kwb;

/// <summary>A skill that changes numbers instead of attacking.</summary>
public class PassiveEffects : SkillData
{
    /// <summary>The passive's value at each level.</summary>
    [JsonProperty("level")]
    public List<int> listLevelUp = [];

    /// <summary>
    /// The guns and skills that it does something for: without one of them it is not drawn. Without the list it serves any
    /// hero. "Playtest lab passives" gauges them.
    /// </summary>
    public List<int>? attacks;

    public PassiveEffects Copy()
    {
        var copy = (PassiveEffects)MemberwiseClone();
        copy.listDescription = [.. listDescription];
        copy.listLevelUp = [.. listLevelUp];
        return copy;
    }
}
