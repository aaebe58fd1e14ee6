namespace kwb;

/// <summary>
/// A flag shared by effects that know nothing of each other: each flips it once and unflips it when done, and it
/// leaves its default while any flip is outstanding.
/// </summary>
public sealed class BoolToggle(bool defaultValue = false)
{
    public bool defaultValue = defaultValue;

    /// <summary>Raised by every flip and unflip, also when the value stays the same.</summary>
    public event EventHandler<bool>? ToggleEvent;

    /// <summary>Outstanding flips; an unbalanced <see cref="UnFlip"/> takes it below zero.</summary>
    public int flips { get; private set; }

    public bool value => flips < 1 ? defaultValue : !defaultValue;

    public void Flip()
    {
        flips++;
        ToggleEvent?.Invoke(this, value);
    }

    public void UnFlip()
    {
        flips--;
        ToggleEvent?.Invoke(this, value);
    }
}
