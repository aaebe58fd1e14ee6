namespace kwb.UI;

/// <summary>Tells the player that this login is over. Its one button quits.</summary>
public sealed class ForceQuitPopup : Panel
{
    public Button quitButton = null!;

    public override void Show()
    {
        if (active)
            return;
        base.Show();
        SaveSystem.Load();
        SaveSystem.data.countContinueCP = 0;
        SaveSystem.Save();
    }

    public void onQuit() => Loop.Quit();

    protected override void OnCreate()
    {
        base.OnCreate();
        Hide();
        quitButton.AddListener(onQuit);
    }

    /// <summary>The popup. It has to start active: its create hook hides it, which would undo a first show.</summary>
    public static Node Build() =>
        Ui.Popup<ForceQuitPopup>(
            "CONNECTION_ENDED_TITLE",
            popup =>
                Ui.Notice(
                    "Icons/Lock",
                    Ui.Body("CONNECTION_ENDED_TEXT"),
                    Ui.Button(out popup.quitButton, "CONNECTION_QUIT", Tone.Danger)
                ),
            closable: false,
            tone: Tone.Danger
        );
}
