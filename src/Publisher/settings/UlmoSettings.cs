using Newtonsoft.Json;

namespace UlmoSDK.Core;

/// <summary>The SDK's packaged settings, content/config/UlmoConfiguration.json.</summary>
public sealed class UlmoSettings
{
    private const string ContentPath = "config/UlmoConfiguration.json";

    [JsonProperty("_settings")]
    public CoreSettings Core { get; } = new();

    [JsonProperty("_analyticsSettings")]
    public AnalyticsSettings Analytics { get; } = new();

    [JsonProperty("_authenticationSettings")]
    public AuthenticationSettings Authentication { get; } = new();

    [JsonProperty("_manifestSettings")]
    public ManifestSettings Manifest { get; } = new();

    [JsonProperty("_reviewSettings")]
    public ReviewSettings Review { get; } = new();

    [JsonProperty("_reviewUISettings")]
    public ReviewUISettings ReviewUI { get; } = new();

    [JsonProperty("_storageSettings")]
    public StorageSettings Storage { get; } = new();

    internal static UlmoSettings Load() =>
        UlmoUtility.Parse<UlmoSettings>(Content.ReadText(ContentPath) ?? "") is { Storage.DataKey.Length: > 0 } settings
            ? settings
            : throw new UlmoCommonException(
                DamagedContentException.Report(ContentPath, "is missing or damaged").Message
            );
}
