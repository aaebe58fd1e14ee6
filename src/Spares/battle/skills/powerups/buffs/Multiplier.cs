/*
 * Keeps bonuses and reductions apart and reports the combined factor to listeners after each
 * change.
 */
namespace kwb;

/// <summary>A factor whose increases add up and whose decreases multiply.</summary>
public sealed class Multiplier
{
    public readonly Signal<float> ChangedEvent = new();

    private float bonus;
    private float reduction = 1;

    /// <summary>
    /// Two increases of 0.5 and a decrease of 0.2 give (1 + 1) * 0.8 = 1.6.
    /// </summary>
    public float value => (1 + bonus) * reduction;

    public void Increase(float amount)
    {
        if (amount < 0)
            Decrease(amount);
        else
            ChangeBonus(amount);
    }

    public void Decrease(float amount)
    {
        reduction *= 1 - MathF.Abs(amount);
        ChangedEvent.Invoke(value);
    }

    public void ChangeBonus(float amount)
    {
        bonus += amount;
        ChangedEvent.Invoke(value);
    }
}
