namespace kwb;

/// <summary>content/config/app.json: what whoever ships the game sets.</summary>
/// <param name="storeURL">Where a player whose version is refused gets a newer one; empty if there is no such page.</param>
/// <param name="ratingURL">The page that the rating prompt opens; none if empty.</param>
public sealed record AppSettings(string storeURL = "", string ratingURL = "")
{
    public static AppSettings Load() => Content.Read("config/app.json", WireJson.Read<AppSettings>);
}
