namespace kwb;

/// <summary>A wounded hero hits harder.</summary>
public sealed class BerserkerModifier : RuneModifier;
