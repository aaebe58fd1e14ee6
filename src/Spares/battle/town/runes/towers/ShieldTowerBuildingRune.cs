namespace kwb.RuneSystem;

/// <summary>A perk without an effect of its own.</summary>
public sealed class ShieldTowerBuildingRune : BuildingRune;
