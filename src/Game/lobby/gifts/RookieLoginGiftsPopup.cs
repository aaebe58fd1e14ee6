namespace kwb.UI;

/// <summary>The gifts of a new player's first days.</summary>
// TODO(lobby/later): a stand-in.
public sealed class RookieLoginGiftsPopup : UnbuiltPopup;
