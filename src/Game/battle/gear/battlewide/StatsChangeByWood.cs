namespace kwb;

/// <summary>Raises stats by the wood held at the last nightfall.</summary>
public class StatsChangeByWood : Rune
{
    /// <summary>Wood to a step.</summary>
    public int wood_condition;

    /// <summary>The most steps.</summary>
    public int stack = 10;
    public StatChange[] statChanges = [];

    protected override void Init()
    {
        Supersedes<StatsChangeByWood>(GearId.AcornLocket);
        WhenNightFalls(CheckAndApply);
    }

    protected override void ApplyGrowth(int steps) => Add(StatLayer.Equipment, statChanges, steps);

    private void CheckAndApply() => Grow(Math.Clamp(WoodSteps(wood_condition), 0, stack) - Gathered.steps);
}
