namespace kwb.UI;

/// <summary>Confirms a purchase in the daily shop.</summary>
// TODO(shop/later): a stand-in.
public sealed class ShopDailyConfirmPopup : UnbuiltPopup;
