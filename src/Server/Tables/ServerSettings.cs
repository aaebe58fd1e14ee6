namespace Duskmere.Server;

/// <summary>content/server/settings.json: who may connect, and for how long. The client's settings must agree.</summary>
public sealed class ServerSettings
{
    public string ClientId = "";
    public string ClientSecret = "";

    /// <summary>Put before the client secret to start the chain of signing keys.</summary>
    public string ClientKeyPrefix = "";
    public long AccessTokenSeconds;
    public long RefreshTokenSeconds;
    public long SessionSeconds;

    /// <summary>Ends the text from which a claim on the dig board takes its tag.</summary>
    public string DigBoardWord = "";

    public string AnalyticsAppName = "";
    public string AnalyticsAccessKey = "";
    public string AnalyticsSecretKey = "";

    /// <summary>Put before the secret to start the chain of signing keys.</summary>
    public string AnalyticsKeyPrefix = "";

    [TableRule("settings", "a client id and the tokens' lifetimes")]
    private static bool IsSound(GameTables tables) =>
        tables.Settings is { ClientId.Length: > 0, AccessTokenSeconds: > 0, SessionSeconds: > 0 };
}
