using Newtonsoft.Json.Linq;

namespace kwb;

/// <summary>Holds the mounts' configuration, the player's progress on each, and the stats that all of them add to.</summary>
public sealed class MountsManager
{
    private const string FileName = "mount";

    private int changesMade;

    public static MountsManager ShareInstance => field ??= new();

    public MountsConfigs congfig { get; private set; } = GameDataManager.ReadPackaged<MountsConfigs>(FileName);
    public StatsHolder global_stats { get; } = new();

    /// <summary>The names of the runes that <see cref="global_stats"/> holds already.</summary>
    public List<string> applied_global_stats { get; } = [];

    /// <summary>The shards are there to unlock or evolve a mount, or the tokens for a level of the ridden one.</summary>
    public bool HasNews =>
        congfig.mounts.Exists(mount => mount.CanEvolve) || GetMountEquipedConfig()?.CanLevelUp == true;

    public static Sprite? GetShardSprite(int id) =>
        LoadResourcesController.Instance.LoadIdMountImage(BasicItem.ShardOf(id));

    public MountConfig? GetMountEquipedConfig() => congfig.mounts.Find(mount => mount.id == congfig.equiped);

    public MountSkill? GetMountctiveSkill() => GetMountEquipedConfig()?.skill;

    /// <summary>Fetches the player's mounts, and calls back a screen that still exists.</summary>
    public void RefreshData(Component? screen = null, Action? done = null, Action? failed = null)
    {
        var changesBefore = changesMade;
        Protocol_Set.Protocol_Refresh_Request(
            answer =>
            {
                // The answer to a change may have overtaken this one.
                if (changesMade == changesBefore)
                    BindData(answer);
                CallBack(done);
            },
            () => CallBack(failed)
        );

        void CallBack(Action? callback)
        {
            if (screen.IsAlive())
                callback?.Invoke();
        }
    }

    public void BindData(MountsResponse answer)
    {
        if (answer.data is not { } state)
            return;
        (congfig.equiped, congfig.mount_token) = (state.equiped, state.mount_token);
        GameDataManager.LoginData.mount_coin = state.mount_token;
        foreach (var progress in state.mounts)
        {
            if (congfig.mounts.Find(mount => mount.id == progress.id) is not { } mount)
                continue;
            mount.server_data = progress;
            ApplyGlobalStats(mount);
        }
        if (GetMountEquipedConfig() is not { } ridden)
            return;
        global_stats[StatType.MaxHP].UpdateBaseValue(ridden.GetHPBase());
        global_stats[StatType.BulletDamage].UpdateBaseValue(ridden.GetCurrentAtkBase());
    }

    public void EquipMount(Component screen, int mount_id, Action callback) =>
        Change(screen, (done, failed) => Protocol_Set.Protocol_Equip_Request(mount_id, done, failed), callback);

    /// <summary>The first step unlocks the mount.</summary>
    public void EvolveUp(Component screen, int mount_id, int shard, Action callback) =>
        Change(
            screen,
            (done, failed) => Protocol_Set.Protocol_EvolveUp_Request(mount_id, shard, done, failed),
            callback
        );

    public void LevelUp(Component screen, int mount_id, int token, Action callback) =>
        Change(
            screen,
            (done, failed) => Protocol_Set.Protocol_LevelUp_Request(mount_id, token, done, failed),
            callback
        );

    public void Track_client_my_mounts()
    {
        var mounts = new JObject(
            from mount in congfig.mounts
            where !mount.IsLocked
            select new JProperty($"{mount.id}", $"{mount.GetLevel()}_{mount.GetEvolveLevel()}")
        );
        HalvoTracking.Instance.StartToPutRecord(
            $"{new JObject { ["event_id"] = "client_my_mounts", ["mounts"] = mounts }}"
        );
    }

    private static void ApplyGlobalStats(MountConfig mount)
    {
        for (var step = 1; step <= mount.GetEvolveLevel(); step++)
            Templates.Find($"{MountRune.Folder}{mount.id}_{step}")?.Get<MountGlobalStatsRune>()?.Apply();
    }

    /// <summary>Calls back on any outcome, with the state as it then is: a change that failed may have gone through.</summary>
    private void Change(Component screen, Changes.Request<MountsResponse> request, Action callback) =>
        screen.SendChange(
            request,
            answer =>
            {
                changesMade++;
                BindData(answer);
                callback();
            },
            () => RefreshData(screen, callback, callback)
        );

    // Nothing in the game calls what follows.

    /// <summary>Replaces the packaged configuration with the server's.</summary>
    public void SetGameDataVersion(GameVersionData gameVersionData) =>
        DataFileCache.LoadTable<MountsConfigs>(gameVersionData, FileName, OnLoadConfigs);

    public void OnLoadConfigs(MountsConfigs config)
    {
        congfig = config;
        RefreshData();
    }
}
