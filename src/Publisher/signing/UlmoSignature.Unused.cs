namespace UlmoSDK.Common.Signature;

public sealed partial class UlmoSignature
{
    /// <summary>Plain HTTP is the exception for a service on this machine.</summary>
    public static string FetchDomain(string url) => url.Replace("https://", "").Replace("http://", "");

    public static byte[] HmacSHA256(string data, byte[] key) => RequestSigning.Hmac(key, data);

    /// <summary>The key that signs one app's requests of one day.</summary>
    public static byte[] GetSignatureKey(string key, string dateStamp, string appID, string env) =>
        RequestSigning.Key(Ulmo.Settings.Core.SigningPrefix + key, dateStamp, appID, env, ScopeTerminationString);

    public string GenerateAuthorizationHeader(
        string url,
        string path,
        string method,
        string body,
        DateTime requestDateTime
    )
    {
        var date = RequestSigning.TimeText(requestDateTime);
        return RequestSigning.Authorization(
            Algorithm,
            (method, path, date, body),
            [
                (HeaderContentTypeKey, ContentTypeJson),
                (HeaderHostKey, FetchDomain(url)),
                (HeaderUlmoClientKey, _appIdentifier),
                (HeaderUlmoDateKey, date),
            ],
            Ulmo.Settings.Core.SigningPrefix + _appSecretKey,
            [date[..8], _appIdentifier, _env, ScopeTerminationString]
        );
    }
}
