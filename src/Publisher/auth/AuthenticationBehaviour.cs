/*
 * Trades a login identity or a stored refresh token for an access token, stores it and keeps it
 * fresh. GetOauthToken and RefreshToken differ in their body and store action; both go through
 * RequestToken, which checks the answer, stores the token and then calls back. AuthRequest carries
 * every request, and its first call starts the timer that looks for a refresh that is due. Without
 * a connection but with offline mode on, a failed token request still yields a token.
 */
using Newtonsoft.Json;
using static UlmoSDK.Core.UlmoWebRequest;

namespace UlmoSDK.Authentication;

/// <summary>Gets, stores and refreshes the player's OAuth token, and carries the account operations.</summary>
public sealed partial class AuthenticationBehaviour : MonoSingleton<AuthenticationBehaviour>
{
    private const string TokenPath = "/oauth/token";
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
        // The lambda hands the id type to storage together with the token; a refresh uses the
        // overload without it.
        RequestToken(body, token => UlmoDataStorage.UpdateAccessToken(idType, token), success, failure);
    }

    public void RefreshToken(Action<AuthToken>? success, Action<UlmoError>? failure) =>
        RequestToken(
            new RefreshTokenDTO(GrantType.RefreshToken.ToAPIString(), DeviceId, Ulmo.RefreshToken),
            UlmoDataStorage.UpdateAccessToken,
            success,
            failure
        );

    /// <summary>Never while logged out: storing a new token would log the player back in.</summary>
    internal static bool ShouldRefreshToken() =>
        UlmoDataStorage.UlmoData is { AuthInfo: { } token, LogoutState: false }
        && UlmoUtility.GetCurrentTimeStampSeconds()
            >= token.ExpiresAtSec - Ulmo.Settings.Authentication.RefreshIntervalTime;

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
            // An answer with no access token, or an empty one, is a failure and leaves the stored
            // token as it was.
            if (UlmoUtility.Parse<AuthToken>(text) is { AccessToken.Length: > 0 } token)
                Accept(token);
            else
                failure?.Invoke(UlmoError.Internal("The answer holds no token."));
        }

        void Failed(UlmoError error)
        {
            // Callers see this as a success: the stored token or a placeholder is accepted and
            // stored as if the service had sent it.
            if (AnswersOffline)
                Accept(TemporaryContents.FetchAuthTokenAtOffline(UlmoDataStorage.AuthInfo));
            else
                failure?.Invoke(error);
        }

        void Accept(AuthToken token)
        {
            // Stored first, so that code run by the callback, such as a request waiting for the
            // refresh, reads the new token.
            store(AuthToken.BuildAuthInfo(token));
            success?.Invoke(token);
        }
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
        // Once the app has quit there is no instance: nothing is sent and neither callback runs.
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
        // With ExpiresAtSec 10000 and RefreshIntervalTime 600, checks before 9400 do nothing and
        // the first one from then on refreshes.
        if (ShouldRefreshToken())
            RefreshToken(null, error => UlmoLog.Log(" Error: " + error.StatusCode));
    }
}
