namespace kwb;

/// <summary>content/config/app.json: what whoever ships the game sets.</summary>
/// <param name="storeURL">Where a player whose version is refused gets a newer one.</param>
public sealed record AppSettings(string storeURL)
{
    public static AppSettings Load() => Content.Read("config/app.json", WireJson.Read<AppSettings>);
}
