namespace UlmoSDK.Core;

/// <summary>When the login token is refreshed.</summary>
public sealed class AuthenticationSettings : PerEnvironment<AuthenticationSettings.AppEnv>
{
    public readonly record struct AppEnv(int RefreshIntervalTime);

    public const int DefaultRefreshIntervalTime = 600;

    /// <summary>Seconds before its expiry from which a token is refreshed.</summary>
    public int RefreshIntervalTime =>
        Current.RefreshIntervalTime is not 0 and var seconds ? seconds : DefaultRefreshIntervalTime;
}
