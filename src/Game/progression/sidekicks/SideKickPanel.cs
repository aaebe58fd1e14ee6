namespace kwb;

/// <summary>The player's side-kicks.</summary>
// TODO(progression/later): a stand-in.
public sealed class SideKickPanel : UnbuiltPopup;
