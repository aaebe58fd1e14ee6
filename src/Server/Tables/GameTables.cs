using System.Collections.Concurrent;
using Newtonsoft.Json.Converters;
using JsonCommentHandling = System.Text.Json.JsonCommentHandling;
using JsonDocument = System.Text.Json.JsonDocument;

namespace Duskmere.Server;

/// <summary>
/// The content that the server goes by: content/data, which it also serves, and content/server, which it keeps to
/// itself. All is read at the start, so a name from a request is only ever looked up.
/// </summary>
public sealed class GameTables
{
    /// <summary>Of a row in an error, and of one that holds it. The start of a row tells which it is.</summary>
    private const int LettersShown = 120,
        OuterLettersShown = 40;

    private readonly Dictionary<string, string> serverTexts;
    private readonly ConcurrentDictionary<string, DataFile> files;
    private ConcurrentDictionary<(string Name, Type Type), object> parsed = new();
    private string? faultyRow;

    public GameTables(string? contentFolder)
    {
        files = new();
        string content = contentFolder ?? FindContentFolder();
        serverTexts = ReadFolder(content, "server");
        foreach (var (name, json) in ReadFolder(content, "data"))
            Set(name, json);
        var english = ReadTexts(content, "en");
        foreach (var (id, column) in Localization.Columns)
        {
            // English stands in for what a translation lacks.
            if (ReadTexts(content, id) is [_, ..] texts)
                Set(
                    $"localization_{id}",
                    Localization.Compose(
                        column,
                        texts.Concat(english.ExceptBy(texts.Select(text => text.Key), text => text.Key))
                    )
                );
        }
        // The client checks the tables that it is served, except for this one, which only the server reads.
        _ = AccountLevels;
        foreach (var (rule, method) in Hooks.Marked<TableRuleAttribute>())
        {
            if (!method.CreateDelegate<Func<GameTables, bool>>()(this))
                throw Unusable(
                    rule.Table + ".json",
                    $"must have {rule.Need}" + (faultyRow is null ? "" : $". Look at {faultyRow}")
                );
        }
    }

    private GameTables(GameTables read) =>
        (serverTexts, files, parsed) = (new(read.serverTexts), new(read.files), read.parsed);

    public IEnumerable<DataFile> Files => files.Values.OrderBy(file => file.Name, StringComparer.Ordinal);

    public ServerSettings Settings => Get<ServerSettings>("settings");
    public Economy Economy => Get<Economy>("economy");
    public List<Stage> Stages => Get<Stages>("stage").listStages;
    public List<BuildingItem> Buildings => Get<BuildingItems>("item_info").All;
    public List<ShopGroup> Shop => Get<List<ShopGroup>>("shop");
    public List<LevelData> AccountLevels => Get<List<LevelData>>("player_account_level");

    /// <summary>The chapter that opens each feature. A feature that is not listed stays locked.</summary>
    public Dictionary<GameFeatureUnlock, int> FeatureChapters => Get<Dictionary<GameFeatureUnlock, int>>("features");

    /// <summary>What comes with a feature as it opens: what its guide spends, beyond the gold of the victory.</summary>
    public Dictionary<GameFeatureUnlock, List<BaseRewardData>> FeatureGifts =>
        Get<Dictionary<GameFeatureUnlock, List<BaseRewardData>>>("feature_gifts");

    public List<ChapterChest> ChapterChests => Get<List<ChapterChest>>("chapter_chests");

    /// <summary>Chapters are counted from 1; a stage's id is not a chapter.</summary>
    public bool HasChapter(int chapter) => chapter >= 1 && chapter <= Stages.Count;

    public DataFile? FindFile(string name) => files.GetValueOrDefault(name);

    public LevelDataStage Waves(int stageId) =>
        Get<LevelStages>("leveldata_townmod").listStages.Find(stage => stage.stageID == stageId)
        ?? throw (
            Stages.Exists(stage => stage.stageID == stageId)
                ? Unusable("leveldata_townmod.json", $"lacks stage {stageId}, which stage.json lists")
                : Refusal.Unknown("stage")
        );

    public BuildingItem Building(int itemId) =>
        Buildings.Find(building => building.Id == itemId) ?? throw Refusal.Unknown("item");

    /// <summary>The row of a piece of the hero's gear; null for a tower or a dojo.</summary>
    public ItemInfoData? Gear(int itemId) =>
        Buildings.Exists(building => building.Id == itemId)
            ? null
            : Get<ItemInfoDatas>("item_info").listItemInfo.Find(row => row.item_id == itemId);

    public bool HasItem(int itemId) => Buildings.Exists(building => building.Id == itemId) || Gear(itemId) != null;

    /// <summary>A table of either folder. It is shared by all requests: copy what you mean to change.</summary>
    public T Get<T>(string name)
        where T : class => (T)parsed.GetOrAdd((name, typeof(T)), _ => Parse<T>(name));

    /// <summary>Whether all rows are sound; if not, the first that is not will be named in the error.</summary>
    internal bool Each<T>(IEnumerable<T> rows, Predicate<T> isSound)
    {
        foreach (var (index, row) in rows.Index())
        {
            faultyRow = null;
            if (isSound(row))
                continue;
            string json = JsonConvert.SerializeObject(row, new StringEnumConverter());
            // Rows may hold rows.
            int letters = faultyRow is null ? LettersShown : OuterLettersShown;
            string shown = json.Length > letters ? json[..letters] + "…" : json;
            faultyRow = $"row {index + 1}: {shown}" + (faultyRow is null ? "" : $", {faultyRow}");
            return false;
        }
        return true;
    }

    /// <summary>For another server to have as its own.</summary>
    internal GameTables Copy() => new(this);

    /// <summary>Replaces a table of either folder; a new name is served.</summary>
    internal void Set(string name, string json)
    {
        if (serverTexts.ContainsKey(name))
            serverTexts[name] = json;
        else
            files[name] = new DataFile(name, json);
        // A copy may share what was parsed so far.
        parsed = new();
    }

    /// <summary>No longer serves a table.</summary>
    internal void Remove(string name) => files.TryRemove(name, out _);

    private T Parse<T>(string name)
    {
        string text =
            FindFile(name)?.Table
            ?? serverTexts.GetValueOrDefault(name)
            ?? throw Unusable(name + ".json", "is missing");
        return Parse<T>(name + ".json", text);
    }

    private static T Parse<T>(string file, string text)
    {
        try
        {
            return WireJson.ReadTable<T>(text) ?? throw Unusable(file, "holds nothing that the game can use");
        }
        catch (Exception problem) when (problem is JsonException or OverflowException or ArgumentException)
        {
            throw Unusable(file, "holds a value of the wrong kind", problem);
        }
    }

    /// <summary>The file's text, if it is JSON at all. A torn table would be downloaded again and again.</summary>
    private static string ReadTable(string path, string name)
    {
        try
        {
            string text = File.ReadAllText(path);
            JsonDocument
                .Parse(text, new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip })
                .Dispose();
            return text;
        }
        catch (System.Text.Json.JsonException problem)
        {
            throw Unusable(name, $"is damaged at line {problem.LineNumber + 1}", problem);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            throw Unusable(name, "cannot be read", problem);
        }
    }

    private static List<KeyValuePair<string, string>> ReadTexts(string content, string language) =>
        [
            .. ReadFolder(content, $"text/{language}")
                .SelectMany(area => Parse<Dictionary<string, string>>($"text/{language}/{area.Key}.json", area.Value)),
        ];

    private static UnusableDataException Unusable(string file, string fault, Exception? cause = null) =>
        new($"The table {file} {fault}. Mend it, or install the game again; saved games are not affected.", cause);

    private static Dictionary<string, string> ReadFolder(string content, string name)
    {
        string folder = Path.Combine(content, name);
        return Directory.Exists(folder)
            ? Directory
                .GetFiles(folder, "*.json")
                .Order(StringComparer.Ordinal)
                .ToDictionary(
                    path => Path.GetFileNameWithoutExtension(path),
                    path => ReadTable(path, $"content/{name}/{Path.GetFileName(path)}")
                )
            : [];
    }

    internal static string FindContentFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "server")))
                return content;
        }
        throw new UnusableDataException(
            $"There is no folder content/server at or above {AppContext.BaseDirectory}. Install the game again; saved games are not affected."
        );
    }
}
