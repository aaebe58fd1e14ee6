/*
 * Wraps the crew searches for callers that hold squared limits or want a callback. Results come
 * from the registered crews that are active, and the callbacks that take a flag run even on a
 * miss, with a null crew.
 */
namespace kwb;

public static partial class CrewsFinder
{
    /// <summary>
    /// Takes a squared distance, unlike the overload with a condition, which squares its own.
    /// </summary>
    public static CrewController? GetAnyCrew(float x, float y, float sqrDistance) =>
        UnitSearch.First(Crews, IsActive, new(x, y), sqrDistance, null);

    public static void ActionOnLowestActiveCrews(
        Func<CrewController, float> key,
        Action<bool, CrewController, float> callback
    )
    {
        // The infinite limit lets crews at any distance compete, so the default origin does not
        // matter.
        var crew = UnitSearch.Lowest(Crews, IsActive, default, float.PositiveInfinity, key, out var value);
        callback(crew is not null, crew!, crew is null ? 0 : value);
    }

    public static void ActionOnClosestCrews(
        float x,
        float y,
        float sqrDistance,
        Action<bool, CrewController, float> callback
    ) => ActionClosestActiveCrews(x, y, sqrDistance, null, callback);

    /// <summary>Calls back with the distance, or with 0 when there is none.</summary>
    public static void ActionClosestActiveCrews(
        float x,
        float y,
        float sqrDistance,
        Func<CrewController, bool>? condition,
        Action<bool, CrewController, float> callback
    )
    {
        // The search narrows sqrDistance to the match, so a crew at 49 is reported as 7.
        var crew = Closest(new(x, y), ref sqrDistance, condition);
        callback(crew is not null, crew!, crew is null ? 0 : MathF.Sqrt(sqrDistance));
    }

    public static void ActionOnActiveCrews(Func<CrewController, bool>? condition, Action<CrewController> action) =>
        ActionOnActiveCrews(0, 0, float.PositiveInfinity, condition, action);
}
