/*
 * Hands standing buildings to callbacks, by reach, nearness or lowest key. The closest searches
 * narrow a squared limit to their match, and Report turns that into a plain distance. The current
 * level must exist.
 */
namespace kwb;

public static partial class BuildingFinder
{
    /// <summary>
    /// The limit comes already squared, and the callback is skipped when the base is not within it.
    /// </summary>
    public static void ActionOnMainBaseSQR(
        float x,
        float y,
        float sqrDistance,
        Action<BuildingMainBase, float> callback
    )
    {
        // The base counts as 60 squared units nearer, so with a limit of 100 a centre at 150
        // passes as 90.
        if (MainBaseWithin(new(x, y), sqrDistance) is { } mainBase)
            callback(mainBase, mainBase.SquaredDistanceTo(x, y));
    }

    /// <summary>Calls back with the distance, or with the limit as it was given when there is none.</summary>
    public static void ActionClosestGate(
        float x,
        float y,
        float sqrLimit,
        Func<BuildingGate, bool> condition,
        Action<bool, BuildingGate, float> callback
    ) => Report(ClosestGate(new(x, y), ref sqrLimit, condition), sqrLimit, callback);

    /// <inheritdoc cref="ActionClosestGate"/>
    public static void ActionClosestBuilding(
        float x,
        float y,
        float sqrLimit,
        Func<BuildingBase, bool> condition,
        Action<bool, BuildingBase, float> callback
    ) => Report(ClosestBuilding(new(x, y), ref sqrLimit, condition), sqrLimit, callback);

    public static void ActionOnActiveBuildings(Action<BuildingBase> action) =>
        ActionOnActiveConditionBuildings(null, action);

    public static void ActionOnLowestBuilding(
        float x,
        float y,
        float distance,
        Func<BuildingBase, float> key,
        Action<bool, BuildingBase, float> callback
    )
    {
        var lowest = UnitSearch.Lowest(Level.listBuilding, Stands, new(x, y), distance * distance, key, out var value);
        callback(lowest is not null, lowest!, value);
    }

    /// <summary>
    /// Arguments are evaluated left to right, so the search has narrowed sqrLimit before it is
    /// passed here: a match at 25 reports 5, while a miss under 100 reports 100, still squared.
    /// </summary>
    private static void Report<T>(T? found, float sqrLimit, Action<bool, T, float> callback)
        where T : class => callback(found is not null, found!, found is null ? sqrLimit : MathF.Sqrt(sqrLimit));
}
