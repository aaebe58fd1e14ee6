using Newtonsoft.Json;

namespace UlmoSDK.Core;

/// <summary>Where analytics events go and how they are signed.</summary>
public sealed class AnalyticsSettings : PerEnvironment<AnalyticsSettings.AnalyticsEnv>
{
    public readonly record struct AnalyticsEnv(
        string AppName,
        string AnalyticsAccessKey,
        string AnalyticsSecretKey,
        string? EventEndPoint,
        string EventPath
    );

    /// <summary>Real seconds between health-check events.</summary>
    [JsonProperty("_healthCheckInterval")]
    public int HealthCheckInterval { get; set; } = 300;

    /// <summary>Put before the secret key to make the first key of the signing chain.</summary>
    [JsonProperty("_signingPrefix")]
    public string SigningPrefix { get; set; } = "";

    public string AppName => Current.AppName;
    public string AnalyticsAccessKey => Current.AnalyticsAccessKey;
    public string AnalyticsSecretKey => Current.AnalyticsSecretKey;
    public string EventEndPoint => Current.EventEndPoint is { Length: > 0 } host ? host : PredefinedSettings.EventHost;
    public string EventPath => Current.EventPath;
}
