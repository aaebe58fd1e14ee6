namespace kwb;

/// <summary>Finds standing buildings, gates and the main base.</summary>
public static partial class BuildingFinder
{
    /// <summary>The main base is so wide that it counts as this much nearer than its centre, in squared units.</summary>
    private const float MainBaseBulk = 60;

    private static readonly Func<BuildingBase, bool> Stands = static building => building.IsActive;

    private static LevelManager Level => LevelManager.Current!;

    public static void ActionOnMainBase(float x, float y, float distance, Action<BuildingMainBase, float> callback)
    {
        var sqrDistance = Level.mainBuilding.SquaredDistanceTo(x, y);
        if (sqrDistance <= distance * distance)
            callback(Level.mainBuilding, sqrDistance);
    }

    public static BuildingMainBase? MainBaseWithin(Vector2 from, float sqrLimit) =>
        Level.mainBuilding is { IsActive: true } mainBase
        && mainBase.Position.SquaredDistanceTo(from) - MainBaseBulk <= sqrLimit
            ? mainBase
            : null;

    /// <summary>The gate that an enemy must break to get to a point; null if its way is open, or leads round.</summary>
    public static BuildingGate? GateBetween(Vector2 enemy, Vector2 to) =>
        Level.listGates.Exists(static gate => gate.active)
        && Navigation.DoorOnTheWay(enemy, to)?.Node.GetInParents<BuildingGate>() is { allowEnemyFind: true } gate
            ? gate
            : null;

    /// <summary>The nearest that enemies may choose, however far.</summary>
    public static BuildingGate? GetClosestGate(Vector2 from)
    {
        var sqrLimit = float.PositiveInfinity;
        return ClosestGate(from, ref sqrLimit, static gate => gate.allowEnemyFind);
    }

    /// <inheritdoc cref="UnitSearch.Closest"/>
    public static BuildingGate? ClosestGate(
        Vector2 from,
        ref float sqrLimit,
        Func<BuildingGate, bool>? condition = null
    ) => UnitSearch.Closest(Level.listGates, static gate => gate.active, from, ref sqrLimit, condition);

    /// <inheritdoc cref="UnitSearch.Closest"/>
    public static BuildingBase? ClosestBuilding(
        Vector2 from,
        ref float sqrLimit,
        Func<BuildingBase, bool>? condition
    ) => UnitSearch.Closest(Level.listBuilding, Stands, from, ref sqrLimit, condition);

    public static void ActionOnActiveBuildings(
        float x,
        float y,
        float distance,
        Func<BuildingBase, bool>? condition,
        Action<BuildingBase> action
    ) => UnitSearch.ForEach(Level.listBuilding, Stands, new(x, y), distance * distance, condition, action);

    public static void ActionOnActiveBuildings(float x, float y, float distance, Action<BuildingBase> action) =>
        ActionOnActiveBuildings(x, y, distance, null, action);

    public static void ActionOnActiveConditionBuildings(
        Func<BuildingBase, bool>? condition,
        Action<BuildingBase> action
    ) => ActionOnActiveBuildings(0, 0, float.PositiveInfinity, condition, action);
}
