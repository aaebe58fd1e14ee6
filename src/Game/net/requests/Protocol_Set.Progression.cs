/*
 * Builds the requests that level up a talent and that read, equip, upgrade, downgrade or draw
 * side-kicks. The side-kick reads go out under a token from the caller; the changes use the
 * profile's token and ask for the wait screen, which the talent request does not.
 */
namespace kwb.Common;

// Talents and side-kicks.
public partial class Protocol_Set
{
    /// <summary>
    /// The id goes out twice: escaped in the path and unchanged in the body. "a/b" gives "a%2Fb" in
    /// the path, and an empty id gives "_", so the path keeps its number of steps.
    /// </summary>
    public static void Protocol_LevelUpTalent_Request(
        string dataId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Patch($"evolve/updateEvolve/{Segment(dataId)}", new { id = dataId }).Send(success, fail);

    public static void Protocol_GetsideKick_Request(
        string token,
        Action<SideKickDataRespone>? success,
        Action? fail = null
    ) => Get("sidekick").WithToken(token).Send(success, fail);

    public static void Protocol_GetsideKickChest_Request(
        string token,
        Action<SideKickChestDataResponse>? success,
        Action? fail = null
    ) => Get("sidekick_chest").WithToken(token).Send(success, fail);

    public static void Protocol_EquipSideKick(
        SideKickSlots data,
        Action<SideKickDataRespone>? success,
        Action? fail = null
    ) => Post("equip_sidekick", data).Waiting().Send(success, fail);

    public static void Protocol_OpenChestSideKick(
        DataOpenChest data,
        Action<SideKickOpenChest>? success,
        Action? fail = null
    ) => Post("sidekick_open_chest", data).Waiting().Send(success, fail);

    public static void Protocol_UpgradeSideKick(
        SideKickDataId data,
        Action<SideKickDataRespone>? success,
        Action? fail = null
    ) => Post("sidekick_upgrade", data).Waiting().Send(success, fail);

    /// <summary>
    /// Takes the same body and answer type as Protocol_DownGradeSideKick, so mixing up the two
    /// still compiles; only the path differs.
    /// </summary>
    public static void Protocol_PreDownGradeSideKick(
        SideKickDataId data,
        Action<SideKickDataResponeDownGrade>? success,
        Action? fail = null
    ) => Post("pre_sidekick_downgrade", data).Waiting().Send(success, fail);

    public static void Protocol_DownGradeSideKick(
        SideKickDataId data,
        Action<SideKickDataResponeDownGrade>? success,
        Action? fail = null
    ) => Post("sidekick_downgrade", data).Waiting().Send(success, fail);
}
