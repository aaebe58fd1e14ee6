/*
 * Adds the initialization of a provider by a custom object, a session event and free-form events
 * to the analytics module, on top of the same envelope and Send.
 */
using Newtonsoft.Json.Linq;

namespace UlmoSDK.Analytics;

public sealed partial class UlmoAnalyticsBehaviour
{
    public void InitializeMMP(object customConfig) => MMPProvider?.Initialize(customConfig);

    public void TrackSessionExpired() => Track("session_expired", "Session Expired", null);

    public void CustomEvent(string eventName, Dictionary<string, object?> additionalDictionary)
    {
        // The caller's entries are written first, so they can replace common fields such as "id",
        // but never the three set after the loop.
        var envelope = NewEnvelope();
        // JToken.FromObject throws on null, so a null value needs its own token.
        foreach (var (key, value) in additionalDictionary)
            envelope[key] = value is null ? JValue.CreateNull() : JToken.FromObject(value);
        envelope["event_source"] = "client";
        envelope["event_type"] = "custom";
        envelope["event_name"] = eventName;
        Send("Custom", envelope);
    }
}
