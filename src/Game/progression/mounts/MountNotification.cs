namespace kwb;

/// <summary>A message that goes by itself.</summary>
public sealed class MountNotification : Component
{
    private const float Seconds = 3;

    public Label txt_title = null!;

    private Alarm? hiding;

    public void Show(string text)
    {
        AudioManager.Instance.PlaySound(SoundName.Refusal);
        LOCHelper.SetTextAndLOCFont(txt_title, text);
        Node.Show();
        hiding?.Cancel();
        hiding = Alarm.After(Seconds, Node.Hide, realTime: true, owner: this);
    }

    public static Node Build(out MountNotification built) =>
        Ui.Piece(out built, box => Ui.Card(Tone.Danger, Ui.Body(out box.txt_title).Light()).Width(760)).Hidden();
}
