using Newtonsoft.Json;
using static UlmoSDK.Core.UlmoWebRequest;

namespace UlmoSDK.Authentication;

/// <summary>Gets, stores and refreshes the player's OAuth token, and carries the account operations.</summary>
public sealed class AuthenticationBehaviour : MonoSingleton<AuthenticationBehaviour>
{
    private const string TokenPath = "/oauth/token";
    private const string IdentityPath = "/user/authentication";
    private const float TokenCheckSeconds = 60;

    private bool _isInitialized;

    private static string DeviceId => Ulmo.DeviceUniqueIdentifier;

    private static bool AnswersOffline => !Reachability.IsOnline && Ulmo.IsSupportOfflineMode;

    public void GetOauthToken(
        IdType idType,
        string identifier,
        string? email,
        Action<AuthToken>? success,
        Action<UlmoError>? failure
    )
    {
        var body = new AuthenticationDTO(
            GrantType.AuthorizationCode.ToAPIString(),
            idType.ToAPIString(),
            Ulmo.DeviceType.ToAPIString(),
            DeviceId,
            identifier,
            email
        );
        RequestToken(body, token => UlmoDataStorage.UpdateAccessToken(idType, token), success, failure);
    }

    public void RefreshToken(Action<AuthToken>? success, Action<UlmoError>? failure) =>
        RequestToken(
            new RefreshTokenDTO(GrantType.RefreshToken.ToAPIString(), DeviceId, Ulmo.RefreshToken),
            UlmoDataStorage.UpdateAccessToken,
            success,
            failure
        );

    public void CheckOauthToken(Action<AuthInfo>? success, Action<UlmoError>? failure)
    {
        RefreshTokenOnExpiration(() => AuthRequest(Method.Get, TokenPath, null, Bearer(), Answered, Failed));

        void Answered(string text)
        {
            if (UlmoUtility.Parse<AuthInfo>(text) is not { id: not null } account)
            {
                failure?.Invoke(UlmoError.Internal("The answer holds no account."));
                return;
            }
            UlmoDataStorage.UpdateUserInfo(text);
            UlmoDataStorage.UpdateUserId(account.id);
            success?.Invoke(account);
        }

        void Failed(UlmoError error)
        {
            if (!AnswersOffline)
            {
                failure?.Invoke(error);
                return;
            }
            if (UlmoUtility.Parse<AuthInfo>(UlmoDataStorage.UserInfo) is not { } account)
                UlmoDataStorage.UpdateUserInfo(
                    JsonConvert.SerializeObject(account = TemporaryContents.GenerateTemporaryAuthInfo())
                );
            success?.Invoke(account);
        }
    }

    public void GetUlmoUserId(Action<string>? success, Action<UlmoError>? failure)
    {
        if (UlmoDataStorage.UserId != "")
            success?.Invoke(UlmoDataStorage.UserId);
        else
            CheckOauthToken(account => success?.Invoke(account.id), failure);
    }

    public void Withdraw(string? email, Action<bool>? success, Action<UlmoError>? failure) =>
        RefreshAndSend(Method.Post, "/user/withdraw", new WithdrawLockDTO(DeviceId, email), success, failure);

    // From here on the service expects the enumerations' own names ("Guest"), not the upper-case forms.
    public void WithdrawRevoke(IdType idType, string identifier, Action<bool>? success, Action<UlmoError>? failure) =>
        Send(
            Method.Post,
            "/user/withdraw/revoke",
            new WithdrawRevokeDTO($"{Ulmo.DeviceType}", DeviceId, $"{idType}", identifier),
            success,
            failure
        );

    public void ConnectAuthentication(
        IdType idType,
        string identifier,
        string? email,
        Action<bool>? success,
        Action<UlmoError>? failure
    ) => RefreshAndSend(Method.Post, IdentityPath, Identity(idType, identifier, email), success, failure);

    public void DisconnectAuthentication(
        IdType idType,
        string identifier,
        string? email,
        Action<bool>? success,
        Action<UlmoError>? failure
    ) => RefreshAndSend(Method.Delete, IdentityPath, Identity(idType, identifier, email), success, failure);

    public void Logout(Action<bool>? success, Action<UlmoError>? failure)
    {
        RefreshAndSend(Method.Post, "/user/logout", null, LoggedOut, failure);

        void LoggedOut(bool done)
        {
            UlmoDataStorage.SetLogout();
            success?.Invoke(done);
        }
    }

    public void SendOTP(string? email, Action<bool>? success, Action<UlmoError>? failure) =>
        RefreshAndSend(Method.Post, "/email/otp/send", new OTPInfoDTO(DeviceId, email, null), success, failure);

    public void VerificationOTP(string otpCode, string? email, Action<bool>? success, Action<UlmoError>? failure) =>
        RefreshAndSend(
            Method.Post,
            "/email/otp/verification",
            new OTPInfoDTO(DeviceId, email, otpCode),
            success,
            failure
        );

    /// <summary>Never while logged out: storing a new token would log the player back in.</summary>
    internal static bool ShouldRefreshToken() =>
        UlmoDataStorage.UlmoData is { AuthInfo: { } token, LogoutState: false }
        && UlmoUtility.GetCurrentTimeStampSeconds()
            >= token.ExpiresAtSec - Ulmo.Settings.Authentication.RefreshIntervalTime;

    private static AuthenticationDTO Identity(IdType idType, string identifier, string? email) =>
        new(null, $"{idType}", $"{Ulmo.DeviceType}", DeviceId, identifier, email);

    private static Dictionary<string, string> Bearer() => new() { ["Authorization"] = "Bearer " + Ulmo.AccessToken };

    private void RequestToken(
        object body,
        Action<UlmoAuthInfo> store,
        Action<AuthToken>? success,
        Action<UlmoError>? failure
    )
    {
        AuthRequest(Method.Post, TokenPath, body, null, Answered, Failed);

        void Answered(string text)
        {
            if (UlmoUtility.Parse<AuthToken>(text) is { AccessToken.Length: > 0 } token)
                Accept(token);
            else
                failure?.Invoke(UlmoError.Internal("The answer holds no token."));
        }

        void Failed(UlmoError error)
        {
            if (AnswersOffline)
                Accept(TemporaryContents.FetchAuthTokenAtOffline(UlmoDataStorage.AuthInfo));
            else
                failure?.Invoke(error);
        }

        void Accept(AuthToken token)
        {
            store(AuthToken.BuildAuthInfo(token));
            success?.Invoke(token);
        }
    }

    private void RefreshAndSend(
        Method method,
        string path,
        object? body,
        Action<bool>? success,
        Action<UlmoError>? failure
    ) => RefreshTokenOnExpiration(() => Send(method, path, body, success, failure));

    private void Send(Method method, string path, object? body, Action<bool>? success, Action<UlmoError>? failure) =>
        AuthRequest(method, path, body, Bearer(), _ => success?.Invoke(true), failure);

    /// <summary>Runs <paramref name="then"/> once a refresh that is due has ended, so that it reads the new token.</summary>
    private void RefreshTokenOnExpiration(Action then)
    {
        if (Ulmo.Settings.Core.AutoRefreshToken && ShouldRefreshToken())
            RefreshToken(_ => then(), _ => then());
        else
            then();
    }

    private void AuthRequest(
        Method method,
        string urlPath,
        object? body,
        Dictionary<string, string>? headers,
        Action<string> success,
        Action<UlmoError>? failure
    )
    {
        InitializeOnce();
        UlmoWebRequest.Instance?.SendRequest(
            Ulmo.Settings.Core.AuthenticationURL + urlPath,
            method,
            headers,
            body is null ? null : JsonConvert.SerializeObject(body),
            success,
            text =>
                failure?.Invoke(
                    UlmoUtility.Parse<UlmoError>(text) ?? UlmoError.Internal("The service gave no readable reason.")
                )
        );
    }

    private void InitializeOnce()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        UlmoTimeScheduler.Instance?.RegisterTimeSchedule(OnTimerElapsed, TokenCheckSeconds, initDelay: true);
    }

    private void OnTimerElapsed()
    {
        if (ShouldRefreshToken())
            RefreshToken(null, error => UlmoLog.Log(" Error: " + error.StatusCode));
    }
}
