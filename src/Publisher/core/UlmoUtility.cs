using System.Net;
using System.Net.Sockets;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace UlmoSDK.Common;

/// <summary>Small helpers shared by the SDK's modules.</summary>
public static class UlmoUtility
{
    public static long GetCurrentTimeStampSeconds() => Clock.UnixSeconds;

    public static long GetCurrentTimeStampMilliseconds() => Clock.UnixMilliseconds;

    /// <summary>A host's address: always https, but for the game's own server when that runs on this machine.</summary>
    public static string AddressOf(string host) =>
        AppInfo.Server is { IsLoopback: true } local && host == local.Authority
            ? $"{local.Scheme}://{host}"
            : $"https://{host}";

    public static bool IsValidJsonString(string text)
    {
        try
        {
            JToken.Parse(text);
            return true;
        }
        catch (JsonException error)
        {
            UlmoLog.Log($"{text} is not valid json: {error.Message}");
            return false;
        }
    }

    /// <summary>The record in the text; null when it holds none.</summary>
    internal static T? Parse<T>(string json)
        where T : class
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    // Nothing in the game calls what follows.

    public static bool TryGetClientIPString(out string ipAddress)
    {
        IPAddress[] own;
        try
        {
            own = Dns.GetHostAddresses(Dns.GetHostName());
        }
        catch (SocketException)
        {
            own = [];
        }
        ipAddress = (First(AddressFamily.InterNetwork) ?? First(AddressFamily.InterNetworkV6))?.ToString() ?? "";
        return ipAddress != "";

        IPAddress? First(AddressFamily family) => Array.Find(own, address => address.AddressFamily == family);
    }
}
