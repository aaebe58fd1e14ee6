using Newtonsoft.Json;

namespace UlmoSDK.Core;

/// <summary>A section of the settings that holds one <typeparamref name="T"/> for each environment.</summary>
public abstract class PerEnvironment<T>
    where T : struct
{
    [JsonProperty("_production")]
    private T Production { get; set; }

    [JsonProperty("_alpha")]
    private T Alpha { get; set; }

    [JsonProperty("_QA")]
    private T QA { get; set; }

    protected T Current => Of(Ulmo.CurrentEnv);

    /// <summary>An unknown environment counts as production.</summary>
    protected T Of(UlmoEnv env) =>
        env switch
        {
            UlmoEnv.Alpha => Alpha,
            UlmoEnv.QA => QA,
            _ => Production,
        };
}
