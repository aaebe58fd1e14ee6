namespace UlmoSDK.Common;

/// <summary>Which set of the publisher's servers is used.</summary>
public enum UlmoEnv
{
    Alpha,
    QA,
    Production,
}

/// <summary>The identity a player logs in with.</summary>
public enum IdType
{
    None,
    Guest,
    Email,
    Facebook,
    Google,
    Apple,
}

/// <summary>The platform that a login reports.</summary>
public enum DeviceType
{
    None,
    IOS,
    Android,
    Facebook,
    Windows,
    Amazon,
}

/// <summary>What is traded for an access token.</summary>
public enum GrantType
{
    AuthorizationCode,
    RefreshToken,
}
