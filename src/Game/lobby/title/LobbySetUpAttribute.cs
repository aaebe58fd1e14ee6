namespace kwb.TitleScreen;

/// <summary>
/// Marks a static method that takes the <see cref="TitleScreenController"/> and joins a feature to it: its home button,
/// its fetches, what it opens by itself. It runs once for each scene, before anything else of the first frame.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class LobbySetUpAttribute : Attribute;
