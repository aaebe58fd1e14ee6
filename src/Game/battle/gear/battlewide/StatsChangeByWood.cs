namespace kwb;

/// <summary>Raises stats by the wood held at the last nightfall.</summary>
public class StatsChangeByWood : Rune
{
    /// <summary>Wood to a step.</summary>
    public int wood_condition;

    /// <summary>The most steps.</summary>
    public int stack = 10;
    public StatChange[] statChanges = [];

    private int current_count;

    protected override void Init()
    {
        Supersedes<StatsChangeByWood>(GearId.AcornLocket);
        WhenNightFalls(CheckAndApply);
    }

    private void CheckAndApply()
    {
        var count = Math.Clamp(WoodSteps(wood_condition), 0, stack);
        Add(StatLayer.Equipment, statChanges, count - current_count);
        current_count = count;
    }
}
