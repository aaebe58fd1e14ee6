namespace kwb.UI;

/// <summary>News of the running events.</summary>
// TODO(lobby/later): a stand-in.
public sealed class AnnouncementPanel : UnbuiltPopup;
