namespace kwb;

/// <summary>Crews and towers near the hero hit harder.</summary>
public sealed class MilitaryExpertModifer : RuneModifier;
