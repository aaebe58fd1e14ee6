namespace UlmoSDK.Core;

/// <summary>The host of each of the publisher's services, without scheme or path.</summary>
public readonly record struct ServerEndpointSet(
    string Authentication,
    string Notification,
    string Purchase,
    string RemoteData,
    string GameHub,
    string Manifest,
    string Inbox,
    string IO,
    string Profile
)
{
    internal static ServerEndpointSet AllAt(string host) => new(host, host, host, host, host, host, host, host, host);
}

/// <summary>The hosts by environment. The game's own server plays every role in all of them.</summary>
public static class PredefinedSettings
{
    public static ServerEndpointSet Production => ServerEndpointSet.AllAt(OwnServer);
    public static ServerEndpointSet QA => Alpha with { GameHub = OwnServer };
    public static ServerEndpointSet Alpha => ServerEndpointSet.AllAt(OwnServer);

    /// <summary>Takes analytics events when the settings name no host.</summary>
    public static string EventHost => OwnServer;

    private static string OwnServer => AppInfo.Server.Authority;

    internal static ServerEndpointSet Of(UlmoEnv env) =>
        env switch
        {
            UlmoEnv.Alpha => Alpha,
            UlmoEnv.QA => QA,
            _ => Production,
        };

    // Nothing in the game calls what follows.

    public static ServerEndpointSet Develop => ServerEndpointSet.AllAt(OwnServer);
}
