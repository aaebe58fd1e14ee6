namespace UlmoSDK.Authentication;

/// <summary>An OAuth token as the service sends it and callers get it.</summary>
public sealed class AuthToken : UlmoAuthInfo
{
    public static UlmoAuthInfo BuildAuthInfo(AuthToken token) => token.CopyAs<UlmoAuthInfo>();

    public static AuthToken BuildAuthToken(UlmoAuthInfo stored) => stored.CopyAs<AuthToken>();
}
