namespace kwb.UI;

/// <summary>Says why the game cannot start or go on, to a player who has no console. Its one button quits.</summary>
public sealed class StartFailureScreen : Panel
{
    private const string SceneName = "StartFailure";

    private static string reason = "";

    public Label reasonText = null!;
    public Button quitButton = null!;

    /// <summary>A reason in the player's language, which is known only until the data folder is closed.</summary>
    /// <param name="about">The folder or message that the text quotes. It has to do alone if the texts are damaged.</param>
    public static string Word(string key, string about)
    {
        try
        {
            LoadingScreen.UsePackagedTexts();
            return LOCHelper.Format(key, about);
        }
        catch (DamagedContentException)
        {
            return about;
        }
    }

    /// <summary>Takes the place of <see cref="GameApp.Start"/>, or of the game that it started.</summary>
    public static void Open(string why)
    {
        reason = why;
        GameApp.RegisterTemplates();
        Loop.Abandon();
        try
        {
            if (!LOCHelper.Has("BOOT_FAILED_TITLE"))
                LoadingScreen.UsePackagedTexts();
        }
        catch (DamagedContentException)
        {
            LOCHelper.UseTexts(
                new Dictionary<string, string?> { ["BOOT_FAILED_TITLE"] = "Cannot go on", ["CONNECTION_QUIT"] = "Quit" }
            );
        }
        // Fails at once where a damaged font could not show the reason.
        TextLayout.Measure(LOCHelper.GetLOCText("BOOT_FAILED_TITLE"), Theme.Title);
        TextLayout.Measure(reason, Theme.Body);
        // Brings the keys and the gamepad, as in the game.
        Scene.Add(GamepadOverlay.Build());
        Scene.Load(SceneName);
    }

    protected override void OnFirstFrame()
    {
        reasonText.Text = reason;
        quitButton.AddListener(Loop.Quit);
        closeButton = quitButton;
        Show();
    }

    [Template("Scenes/" + SceneName)]
    private static Node Build() =>
        new Node(SceneName).With(
            Canvas
                .Create("Reason")
                .Node.With(
                    Ui.Backdrop(),
                    Ui.Popup<StartFailureScreen>(
                        "BOOT_FAILED_TITLE",
                        screen =>
                            Ui.Notice(
                                "Icons/Alert",
                                // Its window is small.
                                Ui.Body(out screen.reasonText).TextScale(1.4f),
                                Ui.Button(out screen.quitButton, "CONNECTION_QUIT", Tone.Danger)
                            ),
                        closable: false,
                        tone: Tone.Danger
                    )
                )
        );
}
