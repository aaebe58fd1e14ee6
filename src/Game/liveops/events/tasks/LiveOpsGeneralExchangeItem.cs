/*
 * Shows one trade of season tokens for a reward and carries it out. SetData stores the hub and the
 * trade, then fills the tile, the chances and the button. A click runs Trade, which tests
 * CanExchange and either explains the shortfall or sends the request, after which the hub takes in
 * the reward.
 */
namespace kwb.UI.LiveOpsLottery.ExChange;

public sealed class LiveOpsGeneralExchangeItem : Component
{
    public Label chancesLeft = null!;
    public BasicItem reward = null!;
    public PriceButton Exchange = null!;

    private LiveOpsGeneralPanel masterPanel = null!;
    private LiveOpsExchangeItemData trade = null!;

    /// <summary>
    /// Tokens equal to the cost are enough. The hub's total is read at each call, so a click is
    /// judged by the present holdings and not by those at the time of drawing.
    /// </summary>
    public bool CanExchange => trade.ExchangeChance > 0 && trade.TokenCost <= masterPanel.totalToken;

    public void SetData(LiveOpsGeneralPanel master, LiveOpsExchangeItemData data)
    {
        (masterPanel, trade) = (master, data);
        chancesLeft.Text = LOCHelper.Format("SEASON_CHANCES_OF", data.ExchangeChance, data.MaxExchangeChance);
        reward.SetData(data.Items[0], data.ExchangeChance > 0 ? TaskStatus.None : TaskStatus.Claimed);
        reward.ActiveShowInforReward(data.Items[0]);
        reward.SetEnable(data.Items[0].value > 0);
        if (data.ExchangeChance > 0)
            Exchange.Set(LiveOpsHelper.LoadLiveOpsTokenIcon(master.EventId), data.TokenCost, CanExchange);
        else
            Exchange.SetSold();
    }

    protected override void OnCreate() => Exchange.button.AddListener(Trade);

    private void Trade()
    {
        if (!CanExchange)
        {
            // With a cost of 50 and 30 tokens held, the hint gets 20.
            Exchange.button.Explain("SEASON_EXCHANGE_LACKS", trade.TokenCost - masterPanel.totalToken);
            return;
        }
        // Copied so that the request and the report name the same trade, even if the row is filled
        // again in between.
        var (hub, id, line) = (masterPanel, trade.ExchangeId, trade.Items[0]);
        hub.Send<RewardMissionLiveOps>(
            (ok, fail) => Protocol_Set.Protocol_ClaimExchangeLiveOps_Request(hub.EventId, new(id), ok, fail),
            answer =>
            {
                HalvoTracking.Instance.Track_Client_Live_Ops_Token_Exchange(
                    hub.Look.EventName,
                    id,
                    line.itemId,
                    line.value
                );
                // For the turkey hunt the label carries the trade's id, such as "TurkeyExchange3";
                // other seasons share one label.
                hub.TakeClaim(answer, hub is TurkeyHub ? $"TurkeyExchange{id}" : "ExChangeLiveOps");
            }
        );
    }

    public static Node Build() =>
        Ui.Piece<LiveOpsGeneralExchangeItem>(row =>
            Ui.Card(
                    BasicItem.Build(160).As(out row.reward),
                    Ui.Small(out row.chancesLeft),
                    PriceButton.OnCard(out row.Exchange, 248).Height(100)
                )
                .Gap(8)
                .Pad(16, 20)
        );
}
