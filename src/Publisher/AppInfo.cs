namespace kwb;

/// <summary>What this build is, and the server it was started against.</summary>
public static class AppInfo
{
    public const string ProductName = "Duskmere";

    /// <inheritdoc cref="Release.Version"/>
    public const string Version = Release.Version;

    /// <summary>Hosts the version gate and the publisher's services.</summary>
    public static Uri Server { get; set; } = new("http://127.0.0.1:5000");
}
