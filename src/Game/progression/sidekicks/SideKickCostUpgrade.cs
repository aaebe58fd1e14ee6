namespace kwb;

/// <summary>The packaged table of what the side-kicks' levels cost, read on first use.</summary>
public sealed class SideKickCostUpgrade
{
    public DataLevelCostCollectionRarity data = GameDataManager.ReadPackaged<DataLevelCostCollectionRarity>(
        SideKickRules.CostTable
    );

    public static SideKickCostUpgrade ShareInstance => field ??= new();

    // Nothing in the game calls what follows.

    /// <summary>Replaces the table with the server's.</summary>
    public void LoadMountConfigData(GameVersionData gameVersionData) =>
        DataFileCache.LoadTable<DataLevelCostCollectionRarity>(gameVersionData, SideKickRules.CostTable, OnLoadConfigs);

    public void OnLoadConfigs(DataLevelCostCollectionRarity config) => data = config;
}
