namespace kwb.UI.LiveOps.Shop;

/// <summary>The shop that takes an event's tokens.</summary>
// TODO(liveops/later): a stand-in.
public sealed class LiveOpsShop : UnbuiltPopup;
