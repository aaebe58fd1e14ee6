namespace kwb.UI;

/// <summary>The debug panel. No scene places it, and it has no working controls.</summary>
public sealed class CheatPanel : Panel;
