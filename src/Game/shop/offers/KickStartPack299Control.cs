namespace kwb;

/// <summary>The smaller kick-start offer.</summary>
// TODO(shop/later): a stand-in.
public sealed class KickStartPack299Control : UnbuiltPopup;
