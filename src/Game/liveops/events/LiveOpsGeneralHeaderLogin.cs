/*
 * Adds to the common header a strip that shows the days signed and either sells the mega pass or
 * marks it as owned. BuildPass makes the strip's controls and has to precede SetUp, which fills
 * them from the season's sign-in record.
 */
namespace kwb.UI.LiveOpsLottery.HeaderLiveOps;

/// <summary>The header of the sign-in page, which also offers the mega pass.</summary>
public sealed class LiveOpsGeneralHeaderLogin : LiveOpsGeneralHeaderBase
{
    public Label daysSigned = null!;
    public PriceButton buyMega = null!;
    public Node megaClaim = null!;

    public override void SetUp(long endsAt, LiveOpsGeneralPanel master)
    {
        base.SetUp(endsAt, master);
        // Without a sign-in record only the common part is updated, and the strip stays as it was.
        if (master.currentData.LiveOpsSignIn is not { } track)
            return;
        daysSigned.Text = LOCHelper.Format("SEASON_DAYS_SIGNED", track.CurrentValue);
        megaClaim.SetActive(track.MegaReward);
        // The offer goes once the pass is owned or play has ended, even though the exchange may
        // still be open.
        buyMega.Node.SetActive(!track.MegaReward && master.currentData.IsInPlay);
        buyMega.SetMoney(track.PackId);
        buyMega.Until(master.currentData.PlayEnd);
    }

    /// <summary>
    /// The hub is looked up at the press, so SetUp may set it after this.
    /// </summary>
    protected override void OnCreate() => buyMega.button.AddListener(() => masterPanel.ShowConfirmBuy());

    /// <summary>The strip above the days.</summary>
    public Node BuildPass(SeasonLook look) =>
        Ui.Card(
                look.Tone,
                Ui.Row(
                        Ui.Icon("LiveOps/Pass", 116),
                        Ui.Column(Ui.Number("SEASON_PASS").Left(), Ui.Number(out daysSigned).TextScale(0.74f).Left())
                            .Gap(0),
                        PriceButton.OnCard(out buyMega, 280),
                        megaClaim = Ui.Row(Ui.Icon("Icons/Tick", 64), Ui.Number("SEASON_PASS_OWNED")).Gap(8).Hug()
                    )
                    .Gap(16)
            )
            .Pad(new Padding(20, 12, 24, 20));
}
