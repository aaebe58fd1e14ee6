namespace kwb.UI.Farm;

/// <summary>The table that dig boards are rolled from.</summary>
public sealed class FarmData : SingletonMonoDontDestroy<FarmData>
{
    [Transient]
    public FarmDataRewardConfig data = new();

    public static FarmData ShareInstance => Instance;

    protected override void OnCreate()
    {
        base.OnCreate();
        data = GameDataManager.ReadPackaged<FarmDataRewardConfig>(FarmDataRewardConfig.Name);
    }

    [Template("Managers/FarmData")]
    private static Node Build() => new Node().With(new FarmData());

    // Nothing in the game calls what follows.

    /// <summary>Takes the server's table in place of the packaged one.</summary>
    public void LoadMountConfigData(GameVersionData files) =>
        DataFileCache.LoadTable<FarmDataRewardConfig>(files, FarmDataRewardConfig.Name, OnLoadConfigs);

    private void OnLoadConfigs(FarmDataRewardConfig config) => data = config;
}
