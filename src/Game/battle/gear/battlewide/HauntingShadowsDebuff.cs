namespace kwb;

/// <summary>A difficulty's curse: the hero loses health at an interval all night.</summary>
public class HauntingShadowsDebuff : Rune
{
    /// <summary>A share of the maximum.</summary>
    public float percentHPDamge = 0.05f;

    /// <summary>Seconds between hits.</summary>
    public float duration = 5;

    private Alarm? haunting;

    protected override void Init()
    {
        WhenDayBreaks(DeActive);
        WhenNightFalls(Active);
    }

    private void Active()
    {
        DeActive();
        haunting = Alarm.Every(duration, duration, HauntingShadowsActive);
    }

    private void DeActive() => haunting?.Cancel();

    private void HauntingShadowsActive() => HurtShare(percentHPDamge);
}
