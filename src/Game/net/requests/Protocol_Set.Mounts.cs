/*
 * Reads, equips, levels and evolves mounts; each call answers with a MountsResponse, so one
 * callback can serve them all.
 */
namespace kwb.Common;

// Mounts.
public partial class Protocol_Set
{
    public static void Protocol_Refresh_Request(Action<MountsResponse>? success, Action? fail = null) =>
        Get("mount").Send(success, fail);

    public static void Protocol_Equip_Request(int mount_id, Action<MountsResponse>? success, Action? fail = null) =>
        Post("mount_equip", new { mount_id }).Send(success, fail);

    /// <summary>
    /// The cost is the caller's figure, sent as it stands along with the mount. It has to match the
    /// level the player sees.
    /// </summary>
    public static void Protocol_LevelUp_Request(
        int mount_id,
        int token_cost,
        Action<MountsResponse>? success,
        Action? fail = null
    ) => Post("mount_upgrade_level", new { mount_id, token_cost }).Send(success, fail);

    public static void Protocol_EvolveUp_Request(
        int mount_id,
        int shard_cost,
        Action<MountsResponse>? success,
        Action? fail = null
    ) => Post("mount_upgrade_evolve", new { mount_id, shard_cost }).Send(success, fail);
}
