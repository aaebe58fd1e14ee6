namespace kwb;

/// <summary>Says for a while at the button that was pressed what a mount lacks.</summary>
public sealed class MountNotification : Component
{
    /// <summary>Real seconds.</summary>
    private const float ReadingTime = 3;

    /// <summary>Canvas units from the button's middle.</summary>
    private const float Lift = 90;

    public Label txt_title = null!;
    public Callout callout = null!;

    private Alarm? hiding;

    public void Show(string text)
    {
        AudioManager.Instance.PlaySound(SoundName.Refusal);
        LOCHelper.SetTextAndLOCFont(txt_title, text);
        Node.Show();
        hiding?.Cancel();
        hiding = Alarm.After(ReadingTime, Node.Hide, realTime: true, owner: this);
    }

    public void ShowAt(Button pressed, string text)
    {
        Show(text);
        callout.PointAt(pressed.Position, Lift, hangs: false);
    }

    /// <summary>The message, hidden. It lies over its page.</summary>
    public static Node Build(out MountNotification built) =>
        Ui.Piece(
            out built,
            message =>
                Callout.Build(
                    out message.callout,
                    Ui.Card(Ui.Small(out message.txt_title)).Set<Image>(card => card.BlocksPointer = false).Width(560)
                )
        );
}
