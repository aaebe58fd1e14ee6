namespace UlmoSDK.Common.Signature;

/// <summary>Signs a request to the publisher's services with the current environment's credentials.</summary>
public sealed class UlmoSignature : MonoSingleton<UlmoSignature>
{
    public const string ContentTypeJson = "application/json; charset=utf-8";
    public const string HeaderUlmoDateKey = "x-ulmo-date";
    public const string HeaderUlmoAuthorizationKey = "x-ulmo-authorization";
    public const string HeaderUlmoClientKey = "x-ulmo-client";
    public const string HeaderHostKey = "host";
    public const string HeaderContentTypeKey = "content-type";
    public const string Algorithm = "ULMO1-HMAC-SHA256";
    public const string ScopeTerminationString = "ulmo1_request";

    private string _appIdentifier = "";
    private string _appSecretKey = "";
    private string _env = "";

    /// <summary>Plain HTTP is the exception for a service on this machine.</summary>
    public static string FetchDomain(string url) => url.Replace("https://", "").Replace("http://", "");

    public static byte[] HmacSHA256(string data, byte[] key) => RequestSigning.Hmac(key, data);

    /// <summary>The key that signs one app's requests of one day.</summary>
    public static byte[] GetSignatureKey(string key, string dateStamp, string appID, string env) =>
        RequestSigning.Key(Ulmo.Settings.Core.SigningPrefix + key, dateStamp, appID, env, ScopeTerminationString);

    public void Initialize(CoreSettings settings) =>
        Initialize(settings.AppIdentifier, settings.AppSecretKey, settings.Env.ToString().ToLowerInvariant());

    public void Initialize(string appIdentifier, string appSecretKey, string env) =>
        (_appIdentifier, _appSecretKey, _env) = (appIdentifier, appSecretKey, env);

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
