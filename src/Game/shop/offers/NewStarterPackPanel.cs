namespace kwb;

/// <summary>The starter packs that are claimed day by day.</summary>
// TODO(shop/later): a stand-in.
public sealed class NewStarterPackPanel : UnbuiltPopup;
