namespace kwb;

/// <summary>Heals the hero every so many kills.</summary>
public class GainPlayerHPOnKill : KillCountRune
{
    /// <summary>A share of the maximum.</summary>
    public float percentageHPGain = 0.05f;

    protected override void Reward() => HealShare(percentageHPGain);
}
