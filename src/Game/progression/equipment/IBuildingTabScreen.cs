namespace kwb.UI;

/// <summary>Marks a <see cref="Panel"/> that lies behind the lobby's Buildings tab, and closes when that is left.</summary>
public interface IBuildingTabScreen : IBrowsingPopup;
