namespace kwb;

/// <summary>The way into the gold mine, with the time that today's plays have left.</summary>
public sealed class DailyEventPanel : ModeScreen
{
    public GoldMineUI goldMineUI = null!;
    public Countdown timeDailyEvent = null!;

    /// <param name="door">For analytics.</param>
    public static void Open(string door)
    {
        HalvoTracking.Instance.Track_Client_Enter_Meta("daily_event", door);
        Open<DailyEventPanel>(ModeStates.FetchMine, () => Lobby.uiTutorial.NextStep());
    }

    public override void Show()
    {
        base.Show();
        Init();
    }

    public override void Fill() => Init();

    public void Init()
    {
        if (GameDataManager.goldMineData is not { } mine)
            return;
        goldMineUI.Init();
        timeDailyEvent.For(mine.timeEndDailyEvent);
    }

    [Template("Popups/DailyEventPanel")]
    private static Node Build() =>
        Ui.Panel<DailyEventPanel>(screen =>
            screen.Compose(
                "Mine",
                Ui.Ribbon("MODE_MINE", Tone.Gold),
                Ui.Column(
                    Ui.Countdown(out screen.timeDailyEvent, "MINE_ENDS_IN"),
                    Ui.Spacer(),
                    Ui.Picture("Modes/MineMouth"),
                    GoldMineUI.Build(out screen.goldMineUI)
                )
            )
        );
}
