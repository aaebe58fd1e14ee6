namespace kwb.Stats;

public interface IStatValueChange
{
    event EventHandler? OnValueChange;
}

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

public interface IStatScalable
{
    void ScaleStat(float level);
}
