namespace kwb.TitleScreen;

/// <summary>Imported everywhere, since nearly every screen speaks to the lobby.</summary>
public static class LobbyShortcut
{
    /// <summary>Null in a scene that has none.</summary>
    public static TitleScreenController Lobby => TitleScreenController.Instance;
}
