namespace kwb.UI;

/// <summary>Asks the player to rate the game.</summary>
// TODO(lobby/later): a stand-in.
public sealed class RatePopup : UnbuiltPopup;
