namespace kwb.Equipment;

/// <summary>Standing still hurts the hero.</summary>
public class GetDamageOnIdle : Rune
{
    /// <summary>A share of the maximum.</summary>
    public float percentageHPDamge = 0.02f;

    /// <summary>Seconds of standing to a hit.</summary>
    public float duration = 1;

    private float timer;

    protected override void OnFrame()
    {
        if (is_attached && HasHeld(IsHeroStill, ref timer, Clock.Delta, duration))
            HurtShare(percentageHPDamge);
    }
}
