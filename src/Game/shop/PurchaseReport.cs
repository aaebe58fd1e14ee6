namespace kwb.UI;

/// <summary>What analytics are told of a pack that was bought for money.</summary>
/// <param name="Place">The pack's place in its <paramref name="Group"/>.</param>
/// <param name="Sku">The product, if the pack list does not name it.</param>
/// <param name="SaleEnds">In Unix seconds, where only this game knows it.</param>
public sealed record PurchaseReport(
    int PackId,
    string Screen,
    string Group = "",
    int Place = 0,
    double Price = 0,
    string? Sku = null,
    long SaleEnds = long.MaxValue
)
{
    private const string Currency = "USD";

    private static HalvoTracking Tracking => HalvoTracking.Instance;

    /// <summary>The goods are about to be asked for.</summary>
    /// <returns>The order's id.</returns>
    public string Open()
    {
        var order = OpenOrders.Place(this);
        Tracking.NameTransaction(order);
        return order;
    }

    /// <summary>The goods have come.</summary>
    public void Send(string order)
    {
        Tracking.NameTransaction(order);
        var sku = Sku ?? IAPManager.Instance.GetProducIdFromItemId(PackId);
        var paid = (float)IAPManager.Instance.localPrices.GetValueOrDefault(sku);
        Tracking.TrackPrePurchase(paid, paid, Currency, sku);
        Tracking.Track_Client_IAP_Transaction($"{PackId}", Group, Place, Price, "success", "", "", Screen);
        Tracking.TrackMMPPurchase(paid, Currency);
        OpenOrders.Close(PackId);
    }
}
