/*
 * Keeps a list of modifiers and caches their total effect, which StatValue adds to the base value.
 * Adding or removing leaves the cache stale until UpdateModifiers, which a change to a listed
 * modifier's own value also runs.
 */
namespace kwb.Stats;

/// <summary>A stat changed by ordered modifiers; never below zero.</summary>
public class StatModifiable : Stat, IStatModifiable, IStatValueChange
{
    private const float NoBest = -9999f;

    private readonly List<StatModifier> statMods = [];

    public event EventHandler? OnValueChange;

    public override float StatValue => Math.Clamp(StatBaseValue + StatModifierValue, 0f, float.MaxValue);
    public float StatModifierValue { get; private set; }

    public void AddModifier(StatModifier mod)
    {
        statMods.Add(mod);
        mod.OnValueChange += OnModifierChanged;
    }

    public void RemoveModifier(StatModifier mod)
    {
        statMods.Remove(mod);
        mod.OnValueChange -= OnModifierChanged;
    }

    public void ClearModifiers() => statMods.ToList().ForEach(RemoveModifier);

    public void UpdateModifiers()
    {
        StatModifierValue = 0f;
        // Each kind works on the running total. With base 100, base shares of 0.1 and 0.2 give 30,
        // an added 20 makes 50, and a total share of 0.5 takes half of 150, so StatValue is 225.
        foreach (var kind in statMods.OrderBy(mod => mod.Order).GroupBy(mod => mod.Order))
        {
            var sum = kind.Where(mod => mod.Stacks).Sum(mod => mod.Value);
            var best = kind.Max(mod => mod.Stacks ? NoBest : mod.Value);
            StatModifierValue += kind.First().ApplyModifier(StatBaseValue + StatModifierValue, MathF.Max(sum, best));
        }
        TriggerValueChange();
    }

    public void TriggerValueChange() => OnValueChange?.Invoke(this, EventArgs.Empty);

    private void OnModifierChanged(object? sender, EventArgs e) => UpdateModifiers();
}
