namespace kwb;

/// <summary>The packaged table of the side-kicks' attack and hit points, read on first use.</summary>
public sealed class SidekickDataStat
{
    private static SidekickDataStat? instance;

    public DataStatCollectionSideKick data = GameDataManager.ReadPackaged<DataStatCollectionSideKick>("sidekick_stats");

    public static SidekickDataStat ShareInstance => instance ??= new();

    public DataStat? Find(int id, int level) =>
        data.data.Find(sideKick => sideKick.id == id)?.data.Find(row => row.Level == level);
}
