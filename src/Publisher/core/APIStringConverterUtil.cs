/*
 * Turns enumeration values into text for request bodies: grant types by a fixed table, the others
 * by their upper-cased member names, so renaming a member changes what is sent.
 */
namespace UlmoSDK.Common;

/// <summary>The spellings that the publisher's services expect.</summary>
public static class APIStringConverterUtil
{
    public static string ToAPIString(this IdType idType) => UpperCase(idType, nameof(idType));

    public static string ToAPIString(this DeviceType deviceType) => UpperCase(deviceType, nameof(deviceType));

    public static string ToAPIString(this GrantType grantType) =>
        grantType switch
        {
            GrantType.AuthorizationCode => "authorization_code",
            GrantType.RefreshToken => "refresh_token",
            _ => throw new ArgumentOutOfRangeException(nameof(grantType)),
        };

    /// <summary>
    /// IdType.Guest gives "GUEST" and None gives "NONE"; a number without a member, such as
    /// (IdType)99, has no name and throws.
    /// </summary>
    private static string UpperCase<T>(T value, string parameter)
        where T : struct, Enum =>
        Enum.GetName(value)?.ToUpperInvariant() ?? throw new ArgumentOutOfRangeException(parameter);
}
