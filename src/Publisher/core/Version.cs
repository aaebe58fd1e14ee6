namespace UlmoSDK;

/// <summary>The SDK's own version.</summary>
public static class Version
{
    public const string PackageVersion = "0.1.5";
}
