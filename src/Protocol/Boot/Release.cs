namespace kwb.Data;

/// <summary>Which games and servers play together. "Playtest release" raises the versions when one could no longer follow the other.</summary>
public static class Release
{
    /// <summary>This build's. Digits and dots only: the login also sends it as a number.</summary>
    public const string Version = "1.2.0";

    /// <summary>The oldest game that this server takes, and the oldest server that this game plays on.</summary>
    public const string Oldest = "1.2.0";

    /// <summary>Of all that they must both know by name. It changed with <see cref="Oldest"/>.</summary>
    public const string Vocabulary = "e34f8636b19c6a12fd47d3e597c27371";

    public static bool PlaysWith(Version other) => other >= System.Version.Parse(Oldest);
}
