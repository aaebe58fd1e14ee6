namespace kwb.Stats;

/// <summary>A change to a stat. Of one kind, those that stack add up; of the others only the strongest counts.</summary>
public abstract class StatModifier(float value, bool stacks) : IStatValueChange
{
    public event EventHandler? OnValueChange;

    public bool Stacks { get; set; } = stacks;

    public float Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnValueChange?.Invoke(this, EventArgs.Empty);
        }
    } = value;

    /// <summary>Kinds apply from the lowest up.</summary>
    public abstract int Order { get; }

    /// <summary>What is added to a stat that stands at <paramref name="statValue"/>.</summary>
    public abstract float ApplyModifier(float statValue, float modValue);
}

/// <summary>Adds a share of the base value; applied first.</summary>
public sealed class StatModBasePercent(float value = 0f, bool stacks = true) : StatModifier(value, stacks)
{
    public override int Order => 1;

    public override float ApplyModifier(float statValue, float modValue) => statValue * modValue;
}

/// <summary>Adds an amount; applied second.</summary>
public sealed class StatModBaseAdd(float value = 0f, bool stacks = true) : StatModifier(value, stacks)
{
    public override int Order => 2;

    public override float ApplyModifier(float statValue, float modValue) => modValue;
}

/// <summary>Adds a share of the total so far; applied third.</summary>
public sealed class StatModTotalPercent(float value = 0f, bool stacks = true) : StatModifier(value, stacks)
{
    public override int Order => 3;

    public override float ApplyModifier(float statValue, float modValue) => statValue * modValue;
}

/// <summary>Adds an amount that no share multiplies; applied last.</summary>
public sealed class StatModTotalAdd(float value = 0f, bool stacks = true) : StatModifier(value, stacks)
{
    public override int Order => 4;

    public override float ApplyModifier(float statValue, float modValue) => modValue;
}
