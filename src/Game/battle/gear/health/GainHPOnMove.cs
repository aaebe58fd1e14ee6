namespace kwb.Equipment;

/// <summary>A stretch of unbroken walking heals the hero.</summary>
public class GainHPOnMove : Rune
{
    /// <summary>A share of the maximum.</summary>
    public float percentageHPGain = 0.05f;

    /// <summary>Seconds of walking to a heal.</summary>
    public float duration = 3;

    private float timer;

    protected override void OnFrame()
    {
        if (is_attached && HasHeld(!IsHeroStill, ref timer, Clock.Delta, duration))
            HealShare(percentageHPGain);
    }
}
