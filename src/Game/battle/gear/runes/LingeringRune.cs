namespace kwb.RuneSystem;

/// <summary>A bonus that lasts for a time after its last trigger, and does not pile up.</summary>
public abstract class LingeringRune : Rune
{
    /// <summary>Seconds.</summary>
    public float duration;

    private Alarm? expiry;

    /// <param name="sign">1 to give the bonus, -1 to take it.</param>
    protected abstract void Apply(int sign);

    protected void Prolong(float seconds)
    {
        if (expiry is not { IsPending: true })
            Apply(1);
        expiry?.Cancel();
        expiry = After(seconds, () => Apply(-1));
    }
}
