/*
 * Sums up the mega pass's rewards in two groups and sells the pass. SetUp takes the hub and track,
 * and hides the popup if there is no track or the pass is already owned; otherwise it fills both
 * groups, the price and the end of the offer. Show and Buy repeat that test, so without a pass to
 * sell the popup neither opens nor sends. After a purchase the hub loads the event from the
 * answer.
 */
namespace kwb.UI.LiveOpsLottery.ConfirmBuy;

/// <summary>Shows what the mega pass opens on the sign-in track, and buys it.</summary>
public sealed class ConfirmBuyMega : Panel
{
    private const string ItemGroupId = "Sign-in";

    public PriceButton btnBuy = null!;

    /// <summary>What can be claimed at once, and what all the days hold.</summary>
    public RewardTiles unlockReward = null!,
        followReward = null!;

    private LiveOpsGeneralPanel masterPanel = null!;
    private LiveOpsSignInData? track;

    public static List<BaseRewardData> Summary(IEnumerable<LiveOpsTaskData> tasks) =>
        tasks.SelectMany(task => task.Items).Summed();

    public void SetUp(LiveOpsGeneralPanel master, LiveOpsSignInData? data)
    {
        (masterPanel, track) = (master, data);
        // True for null as well as for an owned pass, so the lines below can use data freely.
        if (data is not { MegaReward: false })
        {
            Hide();
            return;
        }
        // Skips each day's first task, which is the free one. With 5 days in reach and two tasks a
        // day, 5 tasks remain. The list is made once because both summaries read it.
        var days = data.Tabs.Take(data.DaysInReach).SelectMany(day => day.Task.Skip(1)).ToList();
        // Completed tasks are counted in both groups, so the second is a total and not what is
        // left after the first.
        unlockReward.Set(Summary(days.Where(day => day.Status == (int)TaskStatus.Completed)));
        followReward.Set(Summary(days));
        btnBuy.SetMoney(data.PackId);
        btnBuy.Until(master.currentData.PlayEnd);
    }

    public override void Show()
    {
        if (track is { MegaReward: false })
            base.Show();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Added once here and not in SetUp, which can run again and would then add a second
        // listener.
        btnBuy.button.AddListener(Buy);
    }

    private void Buy()
    {
        // Holds on to the track being bought, so the callbacks report this pack even if SetUp
        // replaces the field meanwhile.
        if (track is not { MegaReward: false } pass)
            return;
        masterPanel.BuyPack<RewardMissionLiveOps>(
            new PurchaseReport(pass.PackId, nameof(ConfirmBuyMega), ItemGroupId),
            (ok, fail) => Protocol_Set.Protocol_BuyMegaLiveOps_Request(masterPanel.EventId, ok, fail),
            answer =>
            {
                HalvoTracking.Instance.Track_Client_IAP_Create_Progress(
                    $"{pass.PackId}",
                    ItemGroupId,
                    0,
                    pass.Price?.priceValue,
                    "success",
                    null,
                    null
                );
                masterPanel.LoadData(answer.data.live_ops_event, reloadMission: true);
            },
            masterPanel.Reload
        );
    }

    public static Node Build(SeasonLook look) =>
        Ui.Popup<ConfirmBuyMega>(
                "SEASON_PASS",
                popup =>
                    Ui.Column(
                        Ui.Banner("Banner/Vault", "LiveOps/Pass", "SEASON_PASS_HINT"),
                        Ui.Well(
                            Ui.Heading("SEASON_PASS_NOW").TextScale(0.8f),
                            RewardTiles.Build(out popup.unlockReward, 124)
                        ),
                        Ui.Well(
                            Ui.Heading("SEASON_PASS_ALL").TextScale(0.8f),
                            RewardTiles.Build(out popup.followReward, 124)
                        ),
                        PriceButton.Build(out popup.btnBuy)
                    ),
                tone: look.Tone
            )
            .Hidden();
}
