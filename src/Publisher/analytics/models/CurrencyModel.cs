using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>The player's balances, as any value that can be written as JSON.</summary>
public sealed class CurrencyModel
{
    public object source = new Dictionary<string, object>();

    public string Currency => JsonConvert.SerializeObject(source);
}
