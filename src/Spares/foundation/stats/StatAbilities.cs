namespace kwb.Stats;

/// <summary>A stat that tells when its value changes.</summary>
public interface IStatValueChange
{
    event EventHandler? OnValueChange;
}

/// <summary>A stat that tells when what is left of it changes.</summary>
public interface IStatCurrentValueChange
{
    event EventHandler? OnCurrentValueChange;
}

/// <summary>Adding and removing recompute nothing until <see cref="UpdateModifiers"/>.</summary>
public interface IStatModifiable
{
    float StatModifierValue { get; }
    void AddModifier(StatModifier mod);
    void RemoveModifier(StatModifier mod);
    void ClearModifiers();
    void UpdateModifiers();
}

/// <summary>Adding and removing recompute nothing until <see cref="UpdateLinkers"/>.</summary>
public interface IStatLinkable
{
    float StatLinkerValue { get; }
    void AddLinker(StatLinker linker);
    void RemoveLinker(StatLinker linker);
    void ClearLinkers();
    void UpdateLinkers();
}

/// <summary>A stat that grows with a level.</summary>
public interface IStatScalable
{
    void ScaleStat(float level);
}
