using Newtonsoft.Json;

namespace UlmoSDK.Core;

/// <summary>How often the publisher's manifest would be checked.</summary>
public sealed class ManifestSettings : PerEnvironment<ManifestSettings.AppEnv>
{
    public readonly record struct AppEnv(float IntervalTime);

    public const float DefaultIntervalTime = 300;

    [JsonProperty("_autoCheck")]
    public bool AutoCheck { get; set; }

    // Nothing in the game calls what follows.

    /// <summary>Seconds between checks.</summary>
    public float IntervalTime => Current.IntervalTime is not 0 and var seconds ? seconds : DefaultIntervalTime;
}
