namespace kwb.UI;

/// <summary>Shows a number padded with zeros, now or after a moment.</summary>
public sealed class SetTextToInt : Component
{
    /// <summary>Real seconds.</summary>
    private const float Delay = 0.5f;

    public Label tmp = null!;
    public int minDigits;

    private Routine? delayRoutine;

    /// <summary>Dropped while an earlier one is still waiting.</summary>
    public void DelaySetToInt(int value)
    {
        var text = Padded(value);
        if (delayRoutine is not { IsRunning: true })
            delayRoutine = this.StartDelayMethodRealTime(Delay, () => tmp.Text = text);
    }

    private string Padded(int value) => value.ToString(new string('0', minDigits));

    // Nothing in the game calls what follows.

    public void SetToInt(int value) => tmp.Text = Padded(value);
}
