using Newtonsoft.Json.Linq;

namespace kwb.UI.Farm;

/// <summary>The table that dig boards are rolled from.</summary>
public sealed class FarmData : SingletonMonoDontDestroy<FarmData>
{
    [Transient]
    public FarmDataRewardConfig data = new();

    public static FarmData ShareInstance => Instance;

    /// <summary>Takes the server's table in place of the packaged one.</summary>
    public void LoadMountConfigData(GameVersionData files)
    {
        if (files.configDatas.Find(file => file.name == FarmDataRewardConfig.Name) is not { } listed)
            return;
        if (DataFileCache.Find(listed) is { } kept)
            OnLoadConfigs(Protocol_Set.Read<JObject>(kept));
        else
            Protocol_Set.Protocol_GetGameConfig_Request<JObject>(listed, OnLoadConfigs);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        data = GameDataManager.ReadPackaged<FarmDataRewardConfig>(FarmDataRewardConfig.Name);
    }

    private void OnLoadConfigs(JObject? file) =>
        data = Protocol_Set.Read<FarmDataRewardConfig>($"{file?.SelectToken("data.config")}") ?? data;

    [Template("Managers/FarmData")]
    private static Node Build() => new Node().With(new FarmData());
}
