/*
 * Issues bearer tokens to guests and checks signed requests. Token checks the client's id and
 * secret, finds the account by device id or refresh token, and issues a pair of tokens for it.
 * Events and Signature rebuild the authorization header that a correct signer would send, and
 * RequireSignature compares the given one with it for each environment name. The two differ in
 * scheme, key, signed headers and scope. Secrets and signatures are compared in SameSecret.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Duskmere.Server;

/// <summary>The publisher's token service and its analytics intake.</summary>
internal static class PublisherEndpoints
{
    private const int MaxDeviceIdLength = 128;

    private sealed record TokenRequest(string? grantType, string? idType, string? deviceId, string? refreshToken);

    [Post("/oauth/token")]
    private static object Token(Call call, TokenRequest request)
    {
        var settings = call.Tables.Settings;
        var tokens = call.World.Tokens;
        if (
            call.Header("x-client-id") != settings.ClientId
            || !SameSecret(call.Header("x-client-secret"), settings.ClientSecret)
        )
            throw Refusal.Unauthorized("The client is not known.");

        // The length pattern also refuses a null device id, so AccountOfDevice gets one of 1 to
        // 128 characters; with 129 the request falls through to the refusal. A refresh request
        // needs no device id, since its token already leads to the account.
        int account = request switch
        {
            { grantType: "authorization_code", idType: "GUEST", deviceId.Length: > 0 and <= MaxDeviceIdLength } =>
                call.World.Players.AccountOfDevice(request.deviceId),
            { grantType: "refresh_token" } => tokens.AccountOf(TokenKind.Refresh, request.refreshToken, call.Now),
            _ => throw Refusal.Invalid("Only guests with a device id and refresh tokens are served."),
        };
        // Both grants end here, so a refresh also brings a new refresh token. The expiry is a
        // point in time and not a duration: at 1000 with a lifetime of 600 it is 1600.
        return new
        {
            tokenType = "Bearer",
            accessToken = tokens.Issue(TokenKind.Access, account, call.Now, settings.AccessTokenSeconds),
            expiresAtSec = call.Now + settings.AccessTokenSeconds,
            refreshToken = tokens.Issue(TokenKind.Refresh, account, call.Now, settings.RefreshTokenSeconds),
        };
    }

    /// <summary>Checks a batch of events and keeps nothing of it. Only one that is signed is read at all.</summary>
    [Post("/events")]
    private static object Events(Call call)
    {
        var settings = call.Tables.Settings;
        string date = call.Header("x-halvo-date");
        // The scope starts with the day, which is the part of the date header before its first T;
        // without a T the whole header is taken. The full header is signed as well, so both must
        // come from the same value.
        RequireSignature(
            call.Header("Authorization"),
            ["prod", "qa"],
            environment =>
                RequestSigning.Authorization(
                    "HALVO1-HMAC-SHA256",
                    (call.Request.Method, call.Request.Path, date, call.Body),
                    Headers(call, "content-type", "host", "x-halvo-date"),
                    settings.AnalyticsKeyPrefix + settings.AnalyticsSecretKey,
                    [date.Split('T')[0], settings.AnalyticsAppName, environment, "halvo1_request"],
                    settings.AnalyticsAccessKey
                )
        );
        // The body is parsed only here, after the signature has passed, which is why the method
        // takes no typed body as a parameter. It must be a JSON array, and the answer counts its
        // elements.
        return new { accepted = ((JArray)call.Read(typeof(JArray))).Count };
    }

    /// <summary>Lets a client find out whether it signs its requests correctly.</summary>
    [Post("/signature")]
    private static object Signature(Call call)
    {
        var settings = call.Tables.Settings;
        string date = call.Header("x-ulmo-date");
        RequireSignature(
            call.Header("x-ulmo-authorization"),
            ["production", "qa", "alpha"],
            environment =>
                RequestSigning.Authorization(
                    "ULMO1-HMAC-SHA256",
                    (call.Request.Method, call.Request.Path, date, call.Body),
                    Headers(call, "content-type", "host", "x-ulmo-client", "x-ulmo-date"),
                    settings.ClientKeyPrefix + settings.ClientSecret,
                    [date.Split('T')[0], settings.ClientId, environment, "ulmo1_request"]
                )
        );
        return new { valid = true };
    }

    /// <summary>The client reads the answer's "date" header.</summary>
    [Get("/time")]
    private static object Time(Call call) => new { now = call.Now };

    /// <summary>
    /// The pairs keep the order of the names given. Both callers list them alphabetically, and a
    /// change of order would change what is passed on for signing.
    /// </summary>
    private static (string, string)[] Headers(Call call, params string[] names) =>
        [.. names.Select(name => (name, call.Header(name)))];

    /// <summary>Compares with the header that a holder of the secret would have sent in any environment.</summary>
    private static void RequireSignature(string given, string[] environments, Func<string, string> expected)
    {
        // The expected header is computed per environment and the search stops at the first match,
        // so a wrong signature costs one computation for each name.
        if (!environments.Any(environment => SameSecret(given, expected(environment))))
            throw Refusal.Unauthorized("The signature does not match.");
    }

    /// <summary>
    /// FixedTimeEquals takes a time that does not depend on where the bytes differ, unlike a plain
    /// string comparison. Inputs of different length are unequal at once.
    /// </summary>
    private static bool SameSecret(string given, string expected) =>
        CryptographicOperations.FixedTimeEquals(Utf8(given), Utf8(expected));

    private static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text);
}
