namespace kwb;

/// <summary>Anything that gains and loses levels by experience, along the curve that its kind supplies.</summary>
public abstract class BaseLevel : Component
{
    public int Level;
    public int LevelMin;
    public int LevelMax = 100;
    public int ExpCurrent;

    public event EventHandler<ExpGainEventArgs>? OnEntityExpGain;

    /// <summary>Once for a change of any size; the next two come once for each level passed.</summary>
    public event EventHandler<LevelChangeEventArgs>? OnEntityLevelChange;
    public event EventHandler<LevelChangeEventArgs>? OnEntityLevelUp;
    public event EventHandler<LevelChangeEventArgs>? OnEntityLevelDown;

    public int ExpRequired { get; private set; }

    /// <summary>The experience that leads from this level to the next.</summary>
    public abstract int GetExpRequiredForLevel(int level);

    public void ModifyExp(int amount)
    {
        ExpCurrent += amount;
        OnEntityExpGain?.Invoke(this, new(amount));
        ReportingChange(CheckLevel);
    }

    public void SetCurrentExp(int value) => ModifyExp(value - ExpCurrent);

    public void IncreaseCurrentLevel() => ReportingChange(() => Step(+1));

    public void DecreaseCurrentLevel() => ReportingChange(() => Step(-1));

    /// <summary>The target is not held to the bounds.</summary>
    public void SetLevel(int targetLevel, bool clearExp = true) =>
        ReportingChange(() =>
        {
            ExpRequired = GetExpRequiredForLevel(Level = targetLevel);
            if (clearExp)
                SetCurrentExp(0);
            else
                CheckLevel();
        });

    protected override void OnCreate() => ExpRequired = GetExpRequiredForLevel(Level);

    private void ReportingChange(Action change)
    {
        var oldLevel = Level;
        change();
        if (Level != oldLevel)
            OnEntityLevelChange?.Invoke(this, new(Level, oldLevel));
    }

    private void CheckLevel()
    {
        while (ExpCurrent < 0 || ExpCurrent >= ExpRequired)
        {
            var direction = ExpCurrent < 0 ? -1 : +1;
            ExpCurrent += direction < 0 ? GetExpRequiredForLevel(Level - 1) : -ExpRequired;
            if (!Step(direction))
                return;
        }
    }

    /// <summary>False when a bound stopped it.</summary>
    private bool Step(int direction)
    {
        var oldLevel = Level;
        var wanted = Level + direction;
        Level = direction > 0 ? Math.Min(wanted, LevelMax) : Math.Max(wanted, LevelMin);
        ExpRequired = GetExpRequiredForLevel(Level);
        if (Level != wanted)
            ExpCurrent = direction > 0 ? ExpRequired : 0;
        (direction > 0 ? OnEntityLevelUp : OnEntityLevelDown)?.Invoke(this, new(Level, oldLevel));
        return Level == wanted;
    }
}

public sealed record ExpGainEventArgs(int ExpGained);

public sealed record LevelChangeEventArgs(int NewLevel, int OldLevel);
