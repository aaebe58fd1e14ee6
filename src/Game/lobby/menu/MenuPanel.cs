namespace kwb.UI;

/// <summary>The side menu.</summary>
// TODO(lobby/later): a stand-in.
public sealed class MenuPanel : UnbuiltPopup;
