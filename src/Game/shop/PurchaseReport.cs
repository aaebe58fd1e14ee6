namespace kwb.UI;

/// <summary>What analytics are told of a pack that was bought for money.</summary>
/// <param name="Place">The pack's place in its <paramref name="Group"/>.</param>
public sealed record PurchaseReport(int PackId, string Screen, string Group = "", int Place = 0, double Price = 0)
{
    public void Send() =>
        HalvoTracking.Instance.Track_Client_IAP_Transaction(
            $"{PackId}",
            Group,
            Place,
            Price,
            "success",
            "",
            "",
            Screen
        );
}
