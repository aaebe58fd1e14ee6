using System.Collections.Concurrent;

namespace Duskmere.Server;

/// <summary>
/// The content that the server goes by: content/data, which it also serves, and content/server, which it keeps to
/// itself. All is read at the start, so a name from a request is only ever looked up.
/// </summary>
public sealed class GameTables
{
    readonly Dictionary<string, string> serverTexts;
    readonly ConcurrentDictionary<string, DataFile> files = new();
    readonly ConcurrentDictionary<(string Name, Type Type), object> parsed = new();

    public GameTables(string? contentFolder)
    {
        string content = contentFolder ?? FindContentFolder();
        serverTexts = ReadFolder(Path.Combine(content, "server"));
        foreach (var (name, json) in ReadFolder(Path.Combine(content, "data")))
            Set(name, json);
        foreach (var (id, column) in Localization.Columns)
        {
            if (ReadFolder(Path.Combine(content, "text", id)) is { Count: > 0 } areas)
                Set($"localization_{id}", Localization.Compose(column, areas.Values));
        }
    }

    public IEnumerable<DataFile> Files => files.Values.OrderBy(file => file.Name, StringComparer.Ordinal);

    public ServerSettings Settings => Get<ServerSettings>("settings");
    public Economy Economy => Get<Economy>("economy");
    public List<Stage> Stages => Get<Stages>("stage").listStages;
    public List<BuildingItem> Buildings => Get<List<BuildingItem>>("building_items");
    public List<ShopGroup> Shop => Get<List<ShopGroup>>("shop");
    public List<LevelData> AccountLevels => Get<List<LevelData>>("player_account_level");

    /// <summary>The stage on reaching which each feature opens. A feature that is not listed stays locked.</summary>
    public Dictionary<GameFeatureUnlock, int> FeatureStages => Get<Dictionary<GameFeatureUnlock, int>>("features");

    /// <summary>What comes with a feature as it opens: what its guide spends, beyond the gold of the victory.</summary>
    public Dictionary<GameFeatureUnlock, List<BaseRewardData>> FeatureGifts =>
        Get<Dictionary<GameFeatureUnlock, List<BaseRewardData>>>("feature_gifts");

    public List<ChapterChest> ChapterChests => Get<List<ChapterChest>>("chapter_chests");

    public DataFile? FindFile(string name) => files.GetValueOrDefault(name);

    public LevelDataStage Waves(int stageId) =>
        Get<LevelStages>("leveldata_townmod").listStages.Find(stage => stage.stageID == stageId)
        ?? throw Refusal.Unknown("stage");

    public BuildingItem Building(int itemId) =>
        Buildings.Find(building => building.Id == itemId) ?? throw Refusal.Unknown("item");

    /// <summary>The row of a piece of the hero's gear; null for a tower or a dojo.</summary>
    public ItemInfoData? Gear(int itemId) =>
        Buildings.Exists(building => building.Id == itemId)
            ? null
            : Get<ItemInfoDatas>("item_info").listItemInfo.Find(row => row.item_id == itemId);

    /// <summary>A table of either folder. It is shared by all requests: copy what you mean to change.</summary>
    public T Get<T>(string name)
        where T : class =>
        (T)
            parsed.GetOrAdd(
                (name, typeof(T)),
                _ =>
                    WireJson.Read<T>(FindFile(name)?.Table ?? serverTexts.GetValueOrDefault(name) ?? "")
                    ?? throw new InvalidDataException($"The table \"{name}\" is missing.")
            );

    /// <summary>Replaces a table of either folder; a new name is served.</summary>
    internal void Set(string name, string json)
    {
        if (serverTexts.ContainsKey(name))
            serverTexts[name] = json;
        else
            files[name] = new DataFile(name, json);
        parsed.Clear();
    }

    static Dictionary<string, string> ReadFolder(string folder) =>
        Directory.Exists(folder)
            ? Directory
                .GetFiles(folder, "*.json")
                .Order(StringComparer.Ordinal)
                .ToDictionary(path => Path.GetFileNameWithoutExtension(path), File.ReadAllText)
            : [];

    static string FindContentFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "server")))
                return content;
        }
        throw new DirectoryNotFoundException($"There is no content folder at or above {AppContext.BaseDirectory}.");
    }
}
