namespace kwb.UI;

/// <summary>A choice of guns.</summary>
public sealed class GunMenu : ToggleGroupMenu<GunData>;
