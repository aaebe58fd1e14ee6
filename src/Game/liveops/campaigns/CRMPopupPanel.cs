namespace kwb;

/// <summary>A campaign's offer.</summary>
// TODO(liveops/later): a stand-in.
public sealed class CRMPopupPanel : UnbuiltPopup;
