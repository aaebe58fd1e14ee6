namespace kwb.UI;

/// <summary>Shows a time as a plain number.</summary>
public sealed class TimerUI : Component
{
    public Label TimerText = null!;

    public void SetTextTime(int number) => TimerText.Text = number.ToString();
}
