namespace Duskmere.Engine;

/// <summary>What the game remembers under plain keys. Each key belongs to the machine or to the player, and every call names its owner.</summary>
public static class Prefs
{
    internal const string FileName = "preferences.json";

    private static string playerSuffix = "";

    /// <summary>
    /// What stays the same on whatever server the game is played: the volume, the language, the window's place, the
    /// device's id, and copies of files that can be fetched again.
    /// </summary>
    public static PrefStore Machine { get; } = new(FileName);

    /// <summary>
    /// All else: what the player is in the midst of, has done, seen, learnt or been offered. He is another on each server.
    /// The one of the game's own server shares the machine's file.
    /// </summary>
    public static PrefStore Player { get; private set; } = Machine;

    /// <summary>The game is played on another server than its own.</summary>
    public static bool IsVisit => Player != Machine;

    /// <summary>Goes over to the player of another server than the game's own.</summary>
    public static void Visit(Uri server)
    {
        Save();
        // However this machine is called, it is the same server.
        string host = server.IsLoopback ? "localhost" : server.IdnHost;
        string name = $"{host}_{server.Port}{server.AbsolutePath.TrimEnd('/')}";
        playerSuffix = "-" + string.Concat(name.Select(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' ? c : '_'));
        Player = new PrefStore(OfPlayer(FileName));
        Player.Load();
    }

    /// <summary>The name under which the player of this server has a file of his own.</summary>
    public static string OfPlayer(string fileName) =>
        Path.GetFileNameWithoutExtension(fileName) + playerSuffix + Path.GetExtension(fileName);

    /// <summary>Writes what has changed. After a failed write, the next change or call tries again.</summary>
    public static void Save()
    {
        Machine.Save();
        Player.Save();
    }

    /// <summary>Saves for the last time.</summary>
    internal static void Close()
    {
        Machine.Close();
        Player.Close();
    }

    internal static void Load()
    {
        playerSuffix = "";
        Player = Machine;
        Machine.Load();
    }
}
