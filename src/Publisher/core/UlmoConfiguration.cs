namespace UlmoSDK.Core;

/// <summary>The app as the SDK reports it.</summary>
public sealed record UlmoConfiguration(string AppName, string AppVersion);
