namespace Duskmere.Engine;

/// <summary>What the game remembers under plain keys. Each key belongs to the machine or to the player, and every call names its owner.</summary>
public static class Prefs
{
    internal const string FileName = "preferences.json";

    /// <summary>Finds those of every player.</summary>
    internal const string FilePattern = "preferences*.json";

    /// <summary>Before a server's id, in the machine's preferences: the ending of the files that its player has here.</summary>
    private const string PlaceKey = "player_on_";

    private static string playerSuffix = "";

    /// <summary><see cref="AreSaved"/> has changed.</summary>
    public static event Action? SavingChanged;

    /// <summary>False while changes cannot be written.</summary>
    public static bool AreSaved => !Machine.IsFailing && !Player.IsFailing;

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
        // However this machine is called, it is the same server.
        string host = server.IsLoopback ? "localhost" : server.IdnHost;
        string name = $"{host}_{server.Port}{server.AbsolutePath.TrimEnd('/')}";
        TakeUp("-" + string.Concat(name.Select(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' ? c : '_')));
    }

    /// <summary>
    /// Once the visited server has said which one it is. The player is first known by its address, and keeps what he has
    /// when it moves. True if he turns out to be another than the address made believe, so that what was read of him is not his.
    /// </summary>
    public static bool Recognise(Guid server)
    {
        string known = $"{PlaceKey}{server}";
        if (!Machine.Has(known))
        {
            // Another server may have been here before.
            bool isTaken = Machine.Keys.Any(key =>
                key.StartsWith(PlaceKey, StringComparison.Ordinal) && Machine.GetString(key) == playerSuffix
            );
            Machine.SetString(known, isTaken ? $"-{server}" : playerSuffix);
        }
        string suffix = Machine.GetString(known);
        if (suffix == playerSuffix)
            return false;
        TakeUp(suffix);
        return true;
    }

    /// <summary>The name under which the player of this server has a file of his own.</summary>
    public static string OfPlayer(string fileName) =>
        Path.GetFileNameWithoutExtension(fileName) + playerSuffix + Path.GetExtension(fileName);

    /// <summary>Writes what has changed, and waits for it. What fails is tried again every second.</summary>
    public static void Save()
    {
        Machine.Save();
        Player.Save();
    }

    private static void TakeUp(string suffix)
    {
        Save();
        playerSuffix = suffix;
        Player = new PrefStore(OfPlayer(FileName));
        Player.Load();
    }

    internal static void TellWhetherSaved() => Loop.Post(() => SavingChanged?.Invoke());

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
