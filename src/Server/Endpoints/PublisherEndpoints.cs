/*
 * Answers two kinds of request, each checked against the settings before anything is done. Token
 * finds the account behind a guest's device id or a refresh token and issues a new pair of tokens
 * for it. Events knows no account: it rebuilds the expected signature with Authorization and
 * compares it with the header that came.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Duskmere.Server;

/// <summary>The publisher's token service and its analytics intake.</summary>
static class PublisherEndpoints
{
    const int MaxDeviceIdLength = 128;
    const string SigningScheme = "HALVO1-HMAC-SHA256";
    /// <summary>
    /// Names the headers in the order in which Authorization writes them into the signed text;
    /// change both together.
    /// </summary>
    const string SignedHeaders = "content-type;host;x-halvo-date";

    sealed record TokenRequest(string? grantType, string? idType, string? deviceId, string? refreshToken);

    [Post("/oauth/token")]
    static object Token(Call call, TokenRequest request)
    {
        var settings = call.Tables.Settings;
        var tokens = call.World.Tokens;
        if (
            call.Header("x-client-id") != settings.ClientId
            || !SameSecret(call.Header("x-client-secret"), settings.ClientSecret)
        )
            throw Refusal.Unauthorized("The client is not known.");

        // The length pattern also fails on null, so a missing, empty or overlong device id ends in
        // the refusal below.
        int account = request switch
        {
            { grantType: "authorization_code", idType: "GUEST", deviceId.Length: > 0 and <= MaxDeviceIdLength } =>
                call.World.Players.AccountOfDevice(request.deviceId),
            { grantType: "refresh_token" } => tokens.AccountOf(TokenKind.Refresh, request.refreshToken, call.Now),
            _ => throw Refusal.Invalid("Only guests with a device id and refresh tokens are served."),
        };
        // A refresh hands out a new refresh token too. At second 1000, with a lifetime of 3600,
        // expiresAtSec is 4600.
        return new
        {
            tokenType = "Bearer",
            accessToken = tokens.Issue(TokenKind.Access, account, call.Now, settings.AccessTokenSeconds),
            expiresAtSec = call.Now + settings.AccessTokenSeconds,
            refreshToken = tokens.Issue(TokenKind.Refresh, account, call.Now, settings.RefreshTokenSeconds),
        };
    }

    /// <summary>Checks a batch of events and keeps nothing of it.</summary>
    [Post("/events")]
    static object Events(Call call, JArray events)
    {
        // The environment is part of what is signed, so the signature is worked out for each and
        // one match is enough.
        string[] environments = ["prod", "qa"];
        if (
            !environments.Any(environment => SameSecret(call.Header("Authorization"), Authorization(call, environment)))
        )
            throw Refusal.Unauthorized("The signature does not match.");
        return new { accepted = events.Count };
    }

    /// <summary>The header that a holder of the secret would have sent with this request.</summary>
    static string Authorization(Call call, string environment)
    {
        var settings = call.Tables.Settings;
        string date = call.Header("X-Halvo-Date");
        // Only the part of the date before the T is used. The steps serve twice, joined as the
        // scope and one by one as links of the key chain, so their order counts in both.
        string[] scopeSteps = [date.Split('T')[0], settings.AnalyticsAppName, environment, "halvo1_request"];
        string scope = string.Join('/', scopeSteps);
        string headers = $"content-type:{call.Request.ContentType}\nhost:{call.Request.Host}\nx-halvo-date:{date}";
        string request = $"POST\n{call.Request.Path}\n\n{headers}\n\n{SignedHeaders}\n{Digest.Sha256(call.Body)}";

        // Each HMAC result is the key for the next text. It starts from the prefixed secret,
        // passes through the four scope steps and ends with the text to sign, so the fifth result
        // is the signature.
        byte[] signature = scopeSteps
            .Append($"{SigningScheme}\n{date}\n{scope}\n{Digest.Sha256(request)}")
            .Aggregate(
                Utf8(settings.AnalyticsKeyPrefix + settings.AnalyticsSecretKey),
                (key, text) => HMACSHA256.HashData(key, Utf8(text))
            );
        return $"{SigningScheme} Credential={settings.AnalyticsAccessKey}/{scope}, SignedHeaders={SignedHeaders}, "
            + $"Signature={Convert.ToHexStringLower(signature)}";
    }

    /// <summary>
    /// The time taken does not tell where two texts of equal length differ. Unequal lengths give
    /// false at once.
    /// </summary>
    static bool SameSecret(string given, string expected) =>
        CryptographicOperations.FixedTimeEquals(Utf8(given), Utf8(expected));

    static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text);
}
