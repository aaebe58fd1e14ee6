using System.Globalization;

namespace UlmoSDK.Authentication;

/// <summary>Placeholders that let the game start offline. No service accepts them.</summary>
public static class TemporaryContents
{
    private const int LifetimeSeconds = 3600;

    public static AuthToken GenerateTemporaryAuthToken() =>
        new()
        {
            TokenType = "Bearer",
            AccessToken = "offline access placeholder",
            ExpiresAtSec = UlmoUtility.GetCurrentTimeStampSeconds() + LifetimeSeconds,
            RefreshToken = "offline refresh placeholder",
        };

    /// <summary>The stored token, even an expired one, or else a placeholder.</summary>
    public static AuthToken FetchAuthTokenAtOffline(UlmoAuthInfo? stored) =>
        stored is { AccessToken.Length: > 0 } ? AuthToken.BuildAuthToken(stored) : GenerateTemporaryAuthToken();

    // Nothing in the game calls what follows.

    public static AuthInfo GenerateTemporaryAuthInfo()
    {
        var id = Ulmo.AppIdentifier.PadRight(8, '0')[..8] + Guid.NewGuid().ToString()[8..];
        var now = Clock.LocalNow.ToString("yyyy-MM-ddTHH:mm:ss'Z'", CultureInfo.InvariantCulture);
        var identity = new AuthenticationInfo(
            id,
            Ulmo.AppIdentifier,
            "Joined",
            IdType.Guest.ToAPIString(),
            Ulmo.DeviceUniqueIdentifier,
            Ulmo.DeviceType.ToAPIString(),
            now
        );
        return new AuthInfo(id, "GUEST", now, identity);
    }
}
