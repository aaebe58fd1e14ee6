/*
 * Carries the account operations around a login: reading the account, linking identities, closing
 * it, logging out and one-time passwords. Most pass through RefreshAndSend, which waits for a
 * token refresh that is due and then calls Send; CheckOauthToken waits in the same way but reads
 * the answer itself. Every request ends in AuthRequest with a bearer header built at that moment.
 * Callers may pass null for either callback.
 */
using Newtonsoft.Json;
using static UlmoSDK.Core.UlmoWebRequest;

namespace UlmoSDK.Authentication;

public sealed partial class AuthenticationBehaviour
{
    private const string IdentityPath = "/user/authentication";

    public void CheckOauthToken(Action<AuthInfo>? success, Action<UlmoError>? failure)
    {
        // The request sits in a lambda so that Bearer reads the token only after a refresh has
        // stored the new one.
        RefreshTokenOnExpiration(() => AuthRequest(Method.Get, TokenPath, null, Bearer(), Answered, Failed));

        void Answered(string text)
        {
            // JSON that parses but has no id counts as a failure, so such an account is not
            // stored.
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
            // Offline, the last stored account answers. If none can be read, a generated one is
            // stored first, because its id is random and later offline calls must get the same
            // one.
            if (UlmoUtility.Parse<AuthInfo>(UlmoDataStorage.UserInfo) is not { } account)
                UlmoDataStorage.UpdateUserInfo(
                    JsonConvert.SerializeObject(account = TemporaryContents.GenerateTemporaryAuthInfo())
                );
            success?.Invoke(account);
        }
    }

    public void GetUlmoUserId(Action<string>? success, Action<UlmoError>? failure)
    {
        // A stored id answers at once without a request; an empty one leads to the service, whose
        // answer also stores the id for next time.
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
            // Reached only after the service has accepted the request, so a failed one leaves the
            // login state alone. The state is set before the caller hears of it.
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

    /// <summary>
    /// The grant type stays null, and IdType.Guest gives "Guest" here, where ToAPIString would give
    /// "GUEST".
    /// </summary>
    private static AuthenticationDTO Identity(IdType idType, string identifier, string? email) =>
        new(null, $"{idType}", $"{Ulmo.DeviceType}", DeviceId, identifier, email);

    private static Dictionary<string, string> Bearer() => new() { ["Authorization"] = "Bearer " + Ulmo.AccessToken };

    private void RefreshAndSend(
        Method method,
        string path,
        object? body,
        Action<bool>? success,
        Action<UlmoError>? failure
    ) => RefreshTokenOnExpiration(() => Send(method, path, body, success, failure));

    /// <summary>
    /// The answer's text is dropped: success gets true, and a refusal arrives through failure,
    /// never as false.
    /// </summary>
    private void Send(Method method, string path, object? body, Action<bool>? success, Action<UlmoError>? failure) =>
        AuthRequest(method, path, body, Bearer(), _ => success?.Invoke(true), failure);

    /// <summary>Runs <paramref name="then"/> once a refresh that is due has ended, so that it reads the new token.</summary>
    private void RefreshTokenOnExpiration(Action then)
    {
        // Both outcomes go on to the request, so after a failed refresh the caller still gets an
        // answer, to a request made with the old token.
        if (Ulmo.Settings.Core.AutoRefreshToken && ShouldRefreshToken())
            RefreshToken(_ => then(), _ => then());
        else
            then();
    }
}
