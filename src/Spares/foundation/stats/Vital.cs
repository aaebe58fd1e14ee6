/*
 * Adds a current value that is clamped when read, not when set.
 */
namespace kwb.Stats;

/// <summary>An attribute with a current value between zero and itself.</summary>
public class Vital : Attribute, IStatCurrentValueChange
{
    public event EventHandler? OnCurrentValueChange;

    public float StatCurrentValue
    {
        // The clamped value is stored: if 80 is read while the maximum is 50, it stays 50 after
        // the maximum rises again.
        get => field = Math.Clamp(field, 0f, StatValue);
        set
        {
            if (field == value)
                return;
            field = value;
            TriggerCurrentValueChange();
        }
    }

    public void SetCurrentValueToMax() => StatCurrentValue = StatValue;

    public void TriggerCurrentValueChange() => OnCurrentValueChange?.Invoke(this, EventArgs.Empty);
}
