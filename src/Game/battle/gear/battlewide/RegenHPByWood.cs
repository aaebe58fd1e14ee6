namespace kwb;

/// <summary>From the first night on, the hero regenerates by the wood held at the last nightfall.</summary>
public class RegenHPByWood : Rune
{
    /// <summary>Wood to a step.</summary>
    public int wood_condition;

    /// <summary>Seconds between heals.</summary>
    public float timeToRegen;

    /// <summary>A share of the maximum for each step.</summary>
    public float regenRate;
    public float max_regen_rate = 0.5f;

    private float current_regen_rate;
    private Alarm? regeneration;

    protected override void Init() => WhenNightFalls(CheckAndApply);

    private void CheckAndApply()
    {
        current_regen_rate = Math.Clamp(regenRate * WoodSteps(wood_condition), 0, max_regen_rate);
        regeneration?.Cancel();
        regeneration = Repeat(timeToRegen, RegenHP);
    }

    private void RegenHP()
    {
        if (HealingOf(current_regen_rate) >= 1)
            HealShare(current_regen_rate);
    }
}
