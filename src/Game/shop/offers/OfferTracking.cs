namespace kwb.UI;

/// <summary>The two reports that every offer makes.</summary>
internal static class OfferTracking
{
    /// <param name="messageId">The in-app message, where that is not the pack.</param>
    public static void Opened(int packId, float? price, int? messageId = null)
    {
        HalvoTracking.Instance.Track_Client_Trigger_Iam(messageId ?? packId);
        HalvoTracking.Instance.Track_Client_Click_Item("main_menu", $"{packId}", "", 0, "cash", price);
    }

    public static void Bought(int packId, string screen, string group = "", double price = 0) =>
        HalvoTracking.Instance.Track_Client_IAP_Transaction($"{packId}", group, 0, price, "success", "", "", screen);
}
