namespace kwb.UI;

/// <summary>
/// Marks a <see cref="Panel"/> that the player only looks through, and that may be closed over his head: at nightfall,
/// before a guide's step, and when a button or a link leads to another tab. A prize, or a question that somebody waits on, is not one.
/// </summary>
public interface IBrowsingPopup;
