namespace kwb;

/// <summary>The hero must keep moving.</summary>
public sealed class BurningFloorModifier : RuneModifier;
