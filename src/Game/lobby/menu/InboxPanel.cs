namespace kwb.UI;

/// <summary>The player's mail.</summary>
// TODO(lobby/later): a stand-in.
public sealed class InboxPanel : UnbuiltPopup;
