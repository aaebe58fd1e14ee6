using Newtonsoft.Json;

namespace UlmoSDK.Core;

/// <summary>Credentials, switches and hosts of the selected environment.</summary>
public sealed partial class CoreSettings : PerEnvironment<CoreSettings.AppEnv>
{
    public readonly record struct AppEnv(string AppIdentifier, string AppSecretKey, bool DebugLog);

    private ServerEndpointSet hosts = ServerEndpointSet.AllAt("");

    /// <summary>Replaced at load: the SDK always starts in production.</summary>
    [JsonProperty("_env")]
    public UlmoEnv Env { get; set; }

    /// <summary>Refresh a token that is close to expiry before an authenticated operation.</summary>
    [JsonProperty("_autoRefreshToken")]
    public bool AutoRefreshToken { get; set; }

    /// <summary>Without a network, answer token and account queries from what is stored.</summary>
    [JsonProperty("_offlineMode")]
    public bool OfflineMode { get; set; }

    [JsonProperty("_enableExternalDeviceId")]
    public bool EnableExternalDeviceId { get; set; }

    [JsonProperty("_enableExternalUserId")]
    public bool EnableExternalUserId { get; set; }

    [JsonProperty("_enableTimeoutRetry")]
    public bool EnableTimeoutRetry { get; set; }

    /// <summary>Seconds for each try; 0 or less sets no limit.</summary>
    [JsonProperty("_requestReadTimeout")]
    public int RequestReadTimeout { get; set; }

    /// <summary>Tries in all, the first included, for a host that does not answer.</summary>
    [JsonProperty("_retryCountForTimeout")]
    public int RetryCountForTimeout { get; set; }

    /// <summary>Requests in flight at once.</summary>
    [JsonProperty("_concurrencyRequest")]
    public int ConcurrencyRequest { get; set; }

    /// <summary>Put before the secret to start the chain of signing keys.</summary>
    [JsonProperty("_signingPrefix")]
    public string SigningPrefix { get; set; } = "";

    public string AppIdentifier { get; private set; } = "";
    public string AppSecretKey { get; private set; } = "";
    public bool ShowDebugLog { get; private set; }

    public string AuthenticationHost => hosts.Authentication;

    public string AuthenticationURL => UlmoUtility.AddressOf(AuthenticationHost);

    /// <summary>The key that older settings files use.</summary>
    [JsonProperty("_enableExternalAuth")]
    private bool EnableExternalAuth
    {
        set => EnableExternalUserId = value;
    }

    /// <summary>Selects production. Only this sets the log switch; a later change of environment leaves it.</summary>
    public void Initialize()
    {
        Initialize(UlmoEnv.Production);
        UlmoLog.SetDebug(ShowDebugLog);
    }

    public void Initialize(UlmoEnv targetEnv)
    {
        Env = targetEnv;
        if (Enum.IsDefined(targetEnv))
            SetEnvironment(Of(targetEnv), PredefinedSettings.Of(targetEnv));
        else
            Log.Info($"[[ Ulmo Settings :: abnormal environment : {targetEnv}]]");
    }

    public void SetEnvironment(AppEnv appEnv, ServerEndpointSet endpoint)
    {
        hosts = endpoint;
        (AppIdentifier, AppSecretKey, ShowDebugLog) = appEnv;
    }
}
