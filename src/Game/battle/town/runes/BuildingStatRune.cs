namespace kwb.RuneSystem;

/// <summary>Stat changes for a whole kind. It is never attached: the battle's settings read it from its template.</summary>
public sealed class BuildingStatRune : BuildingRune
{
    public BuildingStatChange[] statChanges = [];

    public BuildingStatChange[] GetStats() => statChanges;
}
