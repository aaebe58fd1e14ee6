/*
 * Fetches the SideKickManager from the scene at each call and hands its list to UnitSearch, which
 * checks activity, range and condition. Without a manager the list is empty, so searches find
 * nobody and actions don't run. The lookup by id skips UnitSearch and reads the manager's
 * dictionary instead.
 */
using System.Diagnostics.CodeAnalysis;

namespace kwb;

/// <summary>Finds the active side-kicks.</summary>
public static class SideKicksFinder
{
    private static readonly Func<SideKickController, bool> IsActive = static sideKick => sideKick.IsActive;
    /// <summary>
    /// Shared by all calls made without a manager, so nothing may be added to it.
    /// </summary>
    private static readonly List<SideKickController> None = [];

    private static SideKickManager? Manager => Scene.Sole<SideKickManager>();
    private static List<SideKickController> SideKicks => Manager?.listSideKick ?? None;

    /// <summary>Also finds one that is down.</summary>
    public static bool TryGetSidekick(int sidekickID, [NotNullWhen(true)] out SideKickController? sideKick) =>
        (sideKick = Manager?.sidekicksDict.GetValueOrDefault(sidekickID)) is not null;

    /// <summary>
    /// Gives the first match in list order, which need not be the nearest.
    /// </summary>
    public static bool GetAnySidekick(
        float x,
        float y,
        float radius,
        Func<SideKickController, bool> condition,
        [NotNullWhen(true)] out SideKickController? sideKick
    ) => (sideKick = UnitSearch.First(SideKicks, IsActive, new(x, y), radius * radius, condition)) is not null;

    /// <summary>
    /// UnitSearch walks a copy of the list but tests each side-kick just before its turn, so an
    /// action can still rule out those after it.
    /// </summary>
    public static void ActionOnActiveSideKicks(
        float x,
        float y,
        float distance,
        Func<SideKickController, bool>? condition,
        Action<SideKickController> action
    ) => UnitSearch.ForEach(SideKicks, IsActive, new(x, y), distance * distance, condition, action);

    public static void ActionOnActiveSideKicks(float x, float y, float distance, Action<SideKickController> action) =>
        ActionOnActiveSideKicks(x, y, distance, null, action);

    // Nothing in the game calls what follows.

    public static void ActionOnActiveSideKicks(
        Func<SideKickController, bool>? condition,
        Action<SideKickController> action
    ) => ActionOnActiveSideKicks(0, 0, float.PositiveInfinity, condition, action);
}
