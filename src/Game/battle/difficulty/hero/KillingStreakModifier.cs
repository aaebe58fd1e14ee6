namespace kwb;

/// <summary>Kills make the hero stronger for a moment.</summary>
public sealed class KillingStreakModifier : RuneModifier;
