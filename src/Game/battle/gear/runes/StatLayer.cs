namespace kwb.RuneSystem;

/// <summary>The layers of a <see cref="StatMod"/> that runes add to.</summary>
public enum StatLayer
{
    Base,
    Flat,
    Equipment,
    Buff,

    /// <summary>Counts only where the stat shortens a cool-down.</summary>
    Multiplier,
}
