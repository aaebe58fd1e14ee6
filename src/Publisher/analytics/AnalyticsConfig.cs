namespace UlmoSDK.Analytics;

/// <summary>The device as every event names it.</summary>
public sealed record AnalyticsConfig(string DeviceId, string OSType, string OSVersion);
