namespace kwb.UI;

/// <summary>The monthly card's offer.</summary>
// TODO(shop/later): a stand-in. The end screens' teaser that opens it is never shown.
public sealed class SuperMonthlyCardPopup : UnbuiltPopup;
