namespace UlmoSDK.Common;

/// <summary>The SDK cannot do its work, for example without its settings.</summary>
public sealed class UlmoCommonException(string message) : Exception(message);
