namespace kwb.UI;

/// <summary>
/// Marks a <see cref="Panel"/> that the player only looks through, and that may be closed over his head: at nightfall and
/// before a guide's step. A prize, or a question that somebody waits on, is not one.
/// </summary>
public interface IBrowsingPopup;
