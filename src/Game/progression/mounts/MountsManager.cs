namespace kwb;

/// <summary>Holds the mounts' configuration, and the stats that all of the player's mounts add to.</summary>
// TODO(progression/later): the four requests, and MountGlobalStatsRune.Apply for each evolution step. Until they
// bind the server's state, the packaged numbers stand in.
public sealed class MountsManager
{
    private MountsManager() =>
        global_stats[StatType.BulletDamage].UpdateBaseValue(GetMountEquipedConfig()?.atk_base ?? 0);

    public static MountsManager ShareInstance => field ??= new();

    public MountsConfigs congfig { get; } = GameDataManager.ReadPackaged<MountsConfigs>("mount");
    public StatsHolder global_stats { get; } = new();

    /// <summary>The names of the runes that <see cref="global_stats"/> holds already.</summary>
    public List<string> applied_global_stats { get; } = [];

    public MountConfig? GetMountEquipedConfig() => congfig.mounts.Find(mount => mount.id == congfig.equiped);

    public MountSkill? GetMountctiveSkill() =>
        GetMountEquipedConfig() is { } mount ? congfig.skills.Find(skill => skill.id == mount.skill_id) : null;
}
