namespace kwb;

/// <summary>The hero leads stronger crews.</summary>
public sealed class MilitaryExpertModifer : RuneModifier;
