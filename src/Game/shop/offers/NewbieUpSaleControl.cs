namespace kwb.UI.NewBieUpSale;

/// <summary>A timed offer for new players.</summary>
// TODO(shop/later): a stand-in.
public sealed class NewbieUpSaleControl : UnbuiltPopup;
