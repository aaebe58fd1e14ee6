namespace kwb;

/// <summary>The packaged table of the side-kicks' attack and hit points, read on first use.</summary>
public sealed class SidekickDataStat
{
    private const string FileName = "SideKickDataStat";

    public DataStatCollectionSideKick data = GameDataManager.ReadPackaged<DataStatCollectionSideKick>(FileName);

    public static SidekickDataStat ShareInstance => field ??= new();

    public DataStat? Find(int id, int level) =>
        data.data.Find(sideKick => sideKick.id == id)?.data.Find(row => row.Level == level);

    // Nothing in the game calls what follows.

    /// <summary>Replaces the table with the server's.</summary>
    public void LoadMountConfigData(GameVersionData gameVersionData) =>
        DataFileCache.LoadTable<DataStatCollectionSideKick>(gameVersionData, FileName, OnLoadConfigs);

    public void OnLoadConfigs(DataStatCollectionSideKick config) => data = config;
}
