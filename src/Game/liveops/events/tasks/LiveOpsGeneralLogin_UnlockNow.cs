namespace kwb.UI.LiveOpsLottery.Login;

/// <summary>On the next day of the track: when it opens, and the offer to open it now.</summary>
public sealed class LiveOpsGeneralLogin_UnlockNow : Component
{
    public Countdown timeLeft = null!;
    public Button unlockBtn = null!;

    private LiveOpsGeneralPanel panelMaster = null!;

    public void SetUp(LiveOpsGeneralPanel master)
    {
        panelMaster = master;
        timeLeft.UntilMidnightUtc();
        // On the last day of play, midnight opens nothing.
        timeLeft.Node.SetActive(timeLeft.EndsAt < master.currentData.PlayEnd);
    }

    protected override void OnCreate() => unlockBtn.AddListener(() => panelMaster.confirmUnlockLogin.Show());

    public static Node Build(out LiveOpsGeneralLogin_UnlockNow part) =>
        Ui.Piece(
            out part,
            made =>
                Ui.Well(
                        Ui.Row(
                            Ui.Countdown(out made.timeLeft, "SEASON_NEXT_DAY_IN"),
                            Ui.Button(out made.unlockBtn, "SEASON_UNLOCK_NOW").Compact().Width(300)
                        )
                    )
                    .Pad(16, 10)
        );
}
