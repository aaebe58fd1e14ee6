namespace kwb;

/// <summary>The town's share of the battle scene.</summary>
public static class TownSystems
{
    public static void Build(Node systems) =>
        systems.AddChild("Town").With(new IG_Battle_Bonus()).With(new BuildingConfigs());
}
