namespace kwb;

/// <summary>The larger kick-start offer.</summary>
// TODO(shop/later): a stand-in.
public sealed class KickStartPack499Control : UnbuiltPopup;
