namespace kwb.UI.EndlessGoodies;

/// <summary>A chain of packs, each of which opens the next.</summary>
// TODO(shop/later): a stand-in.
public sealed class EndlessGoodiesControl : UnbuiltPopup;
