namespace kwb.UI.Interation;

/// <summary>The offer made to a player who needs more upgrades.</summary>
// TODO(shop/later): a stand-in.
public sealed class NeedMoreUpgradePopup : UnbuiltPopup;
