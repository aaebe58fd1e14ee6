namespace kwb.UI;

/// <summary>Merges items into a better one.</summary>
// TODO(progression/later): a stand-in.
public sealed class UnifyPanel : UnbuiltPopup;
