namespace kwb.Equipment;

/// <summary>By night, standing still hurts the hero. By day he must stand still to build.</summary>
public class GetDamageOnIdle : Rune
{
    /// <summary>A share of the maximum.</summary>
    public float percentageHPDamge = 0.02f;

    /// <summary>Seconds of standing to a hit.</summary>
    public float duration = 1;

    private float timer;

    protected override void OnFrame()
    {
        if (is_attached && HasHeld(Battlefield.IsNight && IsHeroStill, ref timer, Clock.Delta, duration))
            HurtShare(percentageHPDamge);
    }
}
