namespace kwb;

/// <summary>What this build is, and the server it was started against.</summary>
public static class AppInfo
{
    public const string ProductName = "Duskmere";

    /// <summary>Digits and dots only: the login also sends it as a number.</summary>
    public const string Version = "1.0.0";

    /// <summary>Hosts the version gate and the publisher's services.</summary>
    public static Uri Server { get; set; } = new("http://127.0.0.1:5000");
}
