/*
 * Draws one pack as an offer card and handles its purchase. SetData stores the hub and the pack,
 * picks a title and picture by price, and marks the card sold when no purchase is left. The card
 * gets Buy as its action; Buy sends the request through the hub, and Take then records the
 * purchase and passes tokens and rewards to the hub.
 */
namespace kwb.UI.LiveOps.Shop;

/// <summary>One pack of the season's shop.</summary>
public sealed class LiveOpsShopItem : Component
{
    /// <summary>
    /// Only this value leaves the worth off the card; a discount of 0 would still be passed on.
    /// </summary>
    private const int NoDiscount = -1;

    public OfferCard card = null!;

    private LiveOpsGeneralPanel masterPanel = null!;

    public LiveOpsShopData Pack { get; private set; } = null!;

    public void SetData(LiveOpsGeneralPanel master, LiveOpsShopData tabData)
    {
        (masterPanel, Pack) = (master, tabData);
        // The order matters: free and video packs are matched by type before the price bounds are
        // tried. Bounds are exclusive, so a price of 2 is MEDIUM and a price of 6 is LARGE.
        var (key, picture) = tabData.PackPrice switch
        {
            { priceType: CostType.Free } => ("GIFT", "Icons/Gift"),
            { priceType: CostType.Ads } => ("VIDEO", master.Look.Emblem),
            { priceValue: < 2 } => ("SMALL", "LiveOps/Pouch"),
            { priceValue: < 6 } => ("MEDIUM", "Home/Goodies"),
            _ => ("LARGE", "Icons/ChestOpen"),
        };
        card.Set(LOCHelper.GetLOCText($"SEASON_PACK_{key}"), picture, tabData.Items, Buy)
            .Left(tabData.PackPurchaseChance);
        card.title.Node.Parent!.Tinted(master.Look.Tone);
        card.price.Set(tabData.PackPrice, tabData.PackId);
        if (tabData.PackDiscountValue != NoDiscount)
            card.Worth(tabData.PackDiscountValue);
        if (tabData.PackPurchaseChance < 1)
            card.MarkSold(tabData.PackPrice.priceType is CostType.Free or CostType.Ads ? "UI_CLAIMED" : "UI_SOLD_OUT");
    }

    private void Buy()
    {
        // Buy and its callbacks keep the pack that was tapped, even if SetData gives this row
        // another one before the answer.
        var (hub, pack) = (masterPanel, Pack);
        // Names where the tokens came from for the report; a money pack with id 12 gives "IAP_12".
        var source = pack.PackPrice.priceType switch
        {
            CostType.IAP => $"IAP_{pack.PackId}",
            CostType.Ads => "Reward Video",
            _ => "Free",
        };
        hub.SendAtPrice<RewardMissionLiveOps>(
            pack.PackPrice.priceType,
            new PurchaseReport(pack.PackId, nameof(LiveOpsShopItem), pack.TabName ?? ""),
            "BuyLiveOpsShopItemRewardVideo",
            (ok, fail) => Protocol_Set.Protocol_LiveOpsShopIAP_Request(pack.PackId, hub.EventId, ok, fail),
            Take,
            hub.Reload
        );

        void Take(RewardMissionLiveOps answer)
        {
            HalvoTracking.Instance.Track_Client_IAP_Create_Progress(
                $"{pack.PackId}",
                pack.TabName,
                0,
                pack.PackPrice.priceValue,
                "success",
                null,
                null
            );
            hub.ReportTokens(answer.data.item_list, source);
            hub.TakeClaim(answer, $"ShopLiveOps_{pack.PackId}");
        }
    }

    public static Node Build()
    {
        // The row must exist first, because building the card writes into its field.
        var row = new LiveOpsShopItem();
        return OfferCard.Build(out row.card).With(row);
    }
}
