namespace kwb.UI;

// TODO(shop/later): the card's offer. The end screens' teaser that opens it is never shown.
public sealed class SuperMonthlyCardPopup : Panel;
