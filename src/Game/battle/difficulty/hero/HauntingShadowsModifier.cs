namespace kwb;

/// <summary>The night wears the hero down.</summary>
public sealed class HauntingShadowsModifier : RuneModifier;
