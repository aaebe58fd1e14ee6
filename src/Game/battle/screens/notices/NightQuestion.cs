namespace kwb.UI;

/// <summary>Asks whether the night is to begin though something can still be built. A key pressed blind goes on building.</summary>
public sealed class NightQuestion : Panel
{
    public Button fightBtn = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        gamepadDefaultSelectable = closeButton;
        fightBtn.AddListener(() =>
        {
            Hide();
            GameController.instance.onStartWave();
        });
    }

    [Template("Popups/" + nameof(NightQuestion))]
    private static Node Build() =>
        Ui.Popup<NightQuestion>(
            "INGAME_NIGHT_QUESTION",
            question =>
                Ui.Notice(
                    "Icons/Wood",
                    Ui.Body("INGAME_NIGHT_WAITS"),
                    Ui.Row(
                        Ui.Button(out question.closeButton, "INGAME_NIGHT_BUILD", Tone.Confirm),
                        Ui.Button(out question.fightBtn, "INGAME_START_NIGHT", "Icons/Moon", Tone.Accent)
                    )
                ),
            closable: false
        );
}
