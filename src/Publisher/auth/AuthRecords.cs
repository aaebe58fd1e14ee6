namespace UlmoSDK.Authentication;

// The authentication service's bodies. Members are named as their JSON keys and written in this order.

/// <summary>The body of a login.</summary>
public sealed record AuthenticationDTO(
    string? grantType,
    string idType,
    string deviceType,
    string deviceId,
    string identifier,
    string? email
)
{
    public override string ToString() =>
        $"[ GrantType:{grantType}, IdType:{idType}, deviceType:{deviceType}, deviceId:{deviceId}, identifier:{identifier}, email:{email} ]";
}

/// <summary>The body of a request for a new access token.</summary>
public sealed record RefreshTokenDTO(string grantType, string deviceId, string refreshToken)
{
    /// <summary>Leaves the token out, since this may be logged.</summary>
    public override string ToString() => $"[ GrantType:{grantType}, deviceId:{deviceId} ]";
}

/// <summary>The body of a request to close the account.</summary>
public sealed record WithdrawLockDTO(string deviceId, string? email);

/// <summary>The body of a request to take the closing back.</summary>
public sealed record WithdrawRevokeDTO(string deviceType, string deviceId, string idType, string identifier);

/// <summary>The body of a request about a one-time password.</summary>
public sealed record OTPInfoDTO(string deviceId, string? email, string? otp);

/// <summary>An account.</summary>
public sealed record AuthInfo(
    string id,
    string? state,
    string? registeredDate,
    AuthenticationInfo? currentAuthentication
);

/// <summary>One login identity of an account.</summary>
public sealed record AuthenticationInfo(
    string? id,
    string? appId,
    string? state,
    string? idType,
    string? deviceId,
    string? deviceType,
    string? registeredDate
);
