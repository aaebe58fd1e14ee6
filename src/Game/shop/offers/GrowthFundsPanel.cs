namespace kwb;

/// <summary>Funds that pay out with the player's progress.</summary>
// TODO(shop/later): a stand-in.
public sealed class GrowthFundsPanel : UnbuiltPopup;
