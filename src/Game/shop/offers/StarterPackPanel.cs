namespace kwb;

/// <summary>The starter pack.</summary>
// TODO(shop/later): a stand-in.
public sealed class StarterPackPanel : UnbuiltPopup;
