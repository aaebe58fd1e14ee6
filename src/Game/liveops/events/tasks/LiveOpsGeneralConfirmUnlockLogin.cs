/*
 * Offers to open the next sign-in day ahead of time for gems. SetUp stores the hub and must run
 * before Show, which reads the end of play from it. Show sets the price and time limit at each
 * opening. Unlock stops if the player can't pay; otherwise it sends the request, and the popup
 * closes only after the hub has loaded the event from the answer.
 */
namespace kwb.UI.LiveOpsLottery.ConfirmBuy;

/// <summary>Opens the next sign-in day early, for gems.</summary>
public sealed class LiveOpsGeneralConfirmUnlockLogin : Panel
{
    /// <summary>
    /// Used for the button's price only. The request carries just the event id, so a change here
    /// does not change what is sent.
    /// </summary>
    internal const int Price = 200;

    public PriceButton unlockBtn = null!;

    private LiveOpsGeneralPanel masterPanel = null!;

    public void SetUp(LiveOpsGeneralPanel master) => masterPanel = master;

    public override void Show()
    {
        base.Show();
        unlockBtn.Set(CostType.Gem, Price);
        unlockBtn.Until(masterPanel.currentData.PlayEnd);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        unlockBtn.button.AddListener(Unlock);
    }

    private void Unlock()
    {
        if (!unlockBtn.CanPay())
            return;
        masterPanel.Send<RewardMissionLiveOps>(
            (ok, fail) => Protocol_Set.Protocol_LiveOpsUnlockLogin_Request(masterPanel.EventId, ok, fail),
            answer =>
            {
                masterPanel.LoadData(answer.data.live_ops_event, reloadMission: true);
                Hide();
            }
        );
    }

    public static Node Build(SeasonLook look) =>
        Ui.Popup<LiveOpsGeneralConfirmUnlockLogin>(
                "SEASON_UNLOCK_NOW",
                popup =>
                    Ui.Column(
                        Ui.Stack(260, 220, Ui.Rays(320), Ui.Icon("Icons/Calendar", 200)),
                        Ui.Body("SEASON_UNLOCK_HINT"),
                        PriceButton.Build(out popup.unlockBtn)
                    ),
                tone: look.Tone,
                width: 820
            )
            .Hidden();
}
