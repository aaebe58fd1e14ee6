namespace kwb;

/// <summary>The timed offer of the purple gauntlet.</summary>
// TODO(shop/later): a stand-in.
public sealed class PurpleGauntletPopup : UnbuiltPopup;
