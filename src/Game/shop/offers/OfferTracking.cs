namespace kwb.UI;

/// <summary>What every offer reports as it opens.</summary>
internal static class OfferTracking
{
    /// <param name="messageId">The in-app message, where that is not the pack.</param>
    public static void Opened(int packId, float? price, int? messageId = null)
    {
        HalvoTracking.Instance.Track_Client_Trigger_Iam(messageId ?? packId);
        HalvoTracking.Instance.Track_Client_Click_Item("main_menu", $"{packId}", "", 0, "cash", price);
    }
}
