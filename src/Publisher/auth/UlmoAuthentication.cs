/*
 * Turns the success and failure callbacks of AuthenticationBehaviour into one UlmoCallback that
 * gets a UlmoResult for either outcome. Once the app has quit, Instance is null, so the call does
 * nothing and the callback never runs.
 */
namespace UlmoSDK.Authentication;

/// <summary>The two token operations that the game uses.</summary>
public static class UlmoAuthentication
{
    public static void GetOAuthToken(
        IdType idType,
        string identifier,
        string? email,
        UlmoCallback<AuthToken>? resultCallback
    ) =>
        AuthenticationBehaviour.Instance?.GetOauthToken(
            idType,
            identifier,
            email,
            Success(resultCallback),
            Failure(resultCallback)
        );

    public static void RefreshAccessToken(UlmoCallback<AuthToken>? resultCallback) =>
        AuthenticationBehaviour.Instance?.RefreshToken(Success(resultCallback), Failure(resultCallback));

    /// <summary>
    /// Wraps a null callback too, so a caller may ask for a token without hearing the outcome.
    /// </summary>
    private static Action<AuthToken> Success(UlmoCallback<AuthToken>? callback) =>
        token => callback?.Invoke(UlmoResult<AuthToken>.NewSuccess(token));

    private static Action<UlmoError> Failure(UlmoCallback<AuthToken>? callback) =>
        error => callback?.Invoke(UlmoResult<AuthToken>.NewError(error));
}
