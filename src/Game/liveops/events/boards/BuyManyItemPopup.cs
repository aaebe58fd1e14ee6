/*
 * Lets the player choose a number of tickets and pay for them in gems. The slider and its two step
 * buttons both end in Choose, which clamps the count and redraws label, price and button together.
 * Buy sends that count through the hub and loads the answer back into it before the rewards are
 * shown. SetUp has to run before Show, because Choose reads the hub's current data.
 */
namespace kwb.UI.LiveOpsLottery.ConfirmBuy;

/// <summary>Buys any number of tickets for gems.</summary>
public sealed class BuyManyItemPopup : Panel
{
    internal const int TicketPrice = 120;

    public CustomSlider customSlider = null!;
    public Label countTicket = null!;
    public PriceButton buy = null!;

    /// <summary>Gems for one ticket.</summary>
    public int price = TicketPrice;

    private LiveOpsGeneralPanel masterPanel = null!;
    private int countItem;

    /// <summary>Without the gems for one, one is still shown, at a price in red.</summary>
    private int maxBuy => Math.Max(1, GameDataManager.LoginData.gem / price);

    public void SetUp(LiveOpsGeneralPanel master)
    {
        masterPanel = master;
        // The share is cut down to a whole count: with 1000 gems at 120 each the most is 8, so a
        // share of 0.5 gives 4 and 0.99 gives 7.
        customSlider.SetUp(
            share => Choose((int)(maxBuy * share)),
            () => Choose(countItem - 1),
            () => Choose(countItem + 1)
        );
    }

    public override void Show()
    {
        base.Show();
        Choose(1);
        Run(PlaceHandle());
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buy.button.AddListener(Buy);
    }

    /// <summary>The track has no length until it has been laid out.</summary>
    private IEnumerator<Wait> PlaceHandle()
    {
        yield return Wait.Frame;
        customSlider.SetUpValue(countItem, maxBuy);
    }

    private void Choose(int count)
    {
        // Zero can be chosen, by stepping down from one, and then the button is off. The upper
        // limit is worked out afresh from the player's gems on each call.
        countItem = Math.Clamp(count, 0, maxBuy);
        countTicket.Text = $"x{countItem}";
        buy.Set(CostType.Gem, countItem * price);
        buy.Until(masterPanel.currentData.PlayEnd);
        buy.button.Interactable = countItem > 0;
    }

    private void Buy()
    {
        if (countItem == 0 || !buy.CanPay())
            return;
        // Copied at the press, so the request carries this number even if the slider moves before
        // it is built.
        var count = countItem;
        masterPanel.SendBehindStore<BuyTicketDataResponse>(
            (ok, fail) => Protocol_Set.Protocol_BuyTicketLiveOps_Request(count, masterPanel.EventId, ok, fail),
            answer =>
            {
                Hide();
                masterPanel.LoadData(answer.data.LiveOpsEventGeneral, reloadMission: false);
                LiveOpsGeneralPanel.ShowRewards(answer.data.RewardItem, "Buy ticket Lottery Liveops");
            },
            masterPanel.Reload
        );
    }

    public static Node Build(SeasonLook look) =>
        Ui.Popup<BuyManyItemPopup>(
                "SEASON_BUY_TICKETS",
                popup =>
                {
                    var picture = Ui.Icon(out var ticket, size: 220)
                        .With(Ui.Title(out popup.countTicket).On(Spot.BottomRight, 0, 30));
                    ticket.Sprite = LiveOpsHelper.LoadLiveOpsTicketIcon((int)look.Type);
                    return Ui.Column(
                        Ui.Stack(260, 240, Ui.Rays(340), picture),
                        Ui.Body("SEASON_TICKETS_HINT"),
                        look == SeasonLook.Turkey ? Ui.Body("SEASON_HUNT_TICKETS_HINT") : null,
                        CustomSlider.Build(out popup.customSlider),
                        PriceButton.Build(out popup.buy)
                    );
                },
                tone: look.Tone,
                width: 860
            )
            .Hidden();
}
