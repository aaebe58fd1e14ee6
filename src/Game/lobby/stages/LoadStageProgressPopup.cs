namespace kwb.UI;

/// <summary>Asks whether to go on with a saved battle.</summary>
// TODO(lobby/later): a stand-in.
public sealed class LoadStageProgressPopup : UnbuiltPopup;
