namespace kwb.UI;

/// <summary>The gift that comes with the first purchase.</summary>
// TODO(lobby/later): a stand-in.
public sealed class FirstPurchaseGiftPanel : UnbuiltPopup;
