namespace Duskmere.Engine;

/// <summary>
/// The index of the packaged files. Names use forward slashes ("data/enemy.json") and are only ever looked up, never
/// joined onto a path, so no name can reach a file outside the content folder.
/// </summary>
[ProcessWide]
public static class Content
{
    /// <summary>The nearest "content" folder at or above the executable.</summary>
    public static readonly string Folder = Locate() ?? Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Without its folder the index is empty, and the game cannot even draw the reason.</summary>
    public static readonly bool IsInstalled = Holds(Folder);

    private static readonly Dictionary<string, string> PathByName = (
        IsInstalled ? Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories) : []
    ).ToDictionary(path => Path.GetRelativePath(Folder, path).Replace('\\', '/'));

    /// <summary>The full path of a packaged file, or null.</summary>
    public static string? Find(string name) => PathByName.GetValueOrDefault(name);

    /// <summary>The text of a packaged file, or null.</summary>
    public static string? ReadText(string name) => Find(name) is { } path ? File.ReadAllText(path) : null;

    /// <summary>What <paramref name="parse"/> makes of a file that the game cannot do without.</summary>
    /// <exception cref="DamagedContentException">The file is missing, or the parser throws or makes nothing of it.</exception>
    public static T Read<T>(string name, Func<string, T?> parse) => Load(name, path => parse(File.ReadAllText(path)));

    /// <summary>Like <see cref="Read"/>, but <paramref name="load"/> is given the full path.</summary>
    public static T Load<T>(string name, Func<string, T?> load)
    {
        string path = Find(name) ?? throw DamagedContentException.Report(name, "is missing");
        try
        {
            return load(path) ?? throw DamagedContentException.Report(name, "holds nothing that the game can use");
        }
        catch (Exception error) when (error is not DamagedContentException)
        {
            // A file with a part missing can make its reader fail in any way.
            throw DamagedContentException.Report(name, error);
        }
    }

    /// <summary>
    /// The name of a file that was handed out with the game and is gone, or null. Only a published folder has the list of
    /// them. Without this, a lost sheet of pictures or sounds would just leave gaps in the game.
    /// </summary>
    public static string? FindLoss() =>
        ReadText("files.txt")
            ?.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(path => path.Replace('\\', '/')["content/".Length..])
            .FirstOrDefault(name => Find(name) is null);

    /// <summary>The names of all files below a folder ("text/en"), in a stable order.</summary>
    public static IEnumerable<string> List(string folder, string extension = "")
    {
        string prefix = folder.TrimEnd('/') + "/";
        return PathByName
            .Keys.Where(name =>
                name.StartsWith(prefix, StringComparison.Ordinal) && name.EndsWith(extension, StringComparison.Ordinal)
            )
            .Order(StringComparer.Ordinal);
    }

    private static bool Holds(string folder) => Directory.Exists(Path.Combine(folder, "fonts"));

    private static string? Locate()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string candidate = Path.Combine(folder.FullName, "content");
            if (Holds(candidate))
                return candidate;
        }
        return null;
    }
}
