namespace kwb;

/// <summary>A faster hero.</summary>
public sealed class FitnessRunModifier : RuneModifier;
