using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace kwb.Data;

/// <summary>The dated chain of HMAC-SHA256 steps under both of the publisher's schemes, for signer and checker alike.</summary>
public static class RequestSigning
{
    public static string TimeText(DateTime utc) => utc.ToString("yyyyMMdd'T'HHmmss'Z'", CultureInfo.InvariantCulture);

    public static byte[] Hmac(byte[] key, string text) => HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(text));

    /// <summary>The prefixed secret, worked through each part of the scope.</summary>
    public static byte[] Key(string secret, params string[] scope) =>
        scope.Aggregate(Encoding.UTF8.GetBytes(secret), Hmac);

    /// <summary>The authorization header. <paramref name="headers"/> are in lower case and sorted.</summary>
    public static string Authorization(
        string algorithm,
        (string Method, string Path, string Date, string Body) request,
        (string Name, string Value)[] headers,
        string secret,
        string[] scope,
        string? accessKey = null
    )
    {
        var names = string.Join(';', headers.Select(header => header.Name));
        var lines = string.Join('\n', headers.Select(header => $"{header.Name}:{header.Value}"));
        var canonical =
            $"{request.Method.ToUpperInvariant()}\n{request.Path}\n\n{lines}\n\n{names}\n{Digest.Sha256(request.Body)}";
        var scopeText = string.Join('/', scope);
        var signature = Hmac(
            Key(secret, scope),
            $"{algorithm}\n{request.Date}\n{scopeText}\n{Digest.Sha256(canonical)}"
        );
        var credential = accessKey is null ? scopeText : $"{accessKey}/{scopeText}";
        return $"{algorithm} Credential={credential}, SignedHeaders={names}, Signature={Convert.ToHexStringLower(signature)}";
    }
}
