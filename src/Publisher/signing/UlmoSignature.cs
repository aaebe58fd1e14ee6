namespace UlmoSDK.Common.Signature;

/// <summary>Signs a request to the publisher's services with the current environment's credentials.</summary>
public sealed partial class UlmoSignature : MonoSingleton<UlmoSignature>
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

    public void Initialize(CoreSettings settings) =>
        Initialize(settings.AppIdentifier, settings.AppSecretKey, settings.Env.ToString().ToLowerInvariant());

    public void Initialize(string appIdentifier, string appSecretKey, string env) =>
        (_appIdentifier, _appSecretKey, _env) = (appIdentifier, appSecretKey, env);
}
