/*
 * Names environments, login identities, device types and grant types; the members are numbered
 * from 0 in order, so inserting one renumbers those after it.
 */
namespace UlmoSDK.Common;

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

public enum DeviceType
{
    None,
    IOS,
    Android,
    Facebook,
    Windows,
    Amazon,
}

public enum GrantType
{
    AuthorizationCode,
    RefreshToken,
}
