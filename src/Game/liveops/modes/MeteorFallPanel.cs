namespace kwb;

/// <summary>The way into the meteor fall.</summary>
// TODO(liveops/later): a stand-in.
public sealed class MeteorFallPanel : UnbuiltPopup;
