using System.Diagnostics.CodeAnalysis;

namespace kwb;

/// <summary>Finds the active crews.</summary>
public static class CrewsFinder
{
    private static readonly Func<CrewController, bool> IsActive = static crew => crew.IsActive;

    private static List<CrewController> Crews => AIController.SharedInstance.listCrews;

    public static CrewController? GetAnyCrew(float x, float y, float sqrDistance) =>
        UnitSearch.First(Crews, IsActive, new(x, y), sqrDistance, null);

    public static bool GetAnyCrew(
        float x,
        float y,
        float distance,
        Func<CrewController, bool> condition,
        [NotNullWhen(true)] out CrewController? crew
    ) => (crew = UnitSearch.First(Crews, IsActive, new(x, y), distance * distance, condition)) is not null;

    /// <inheritdoc cref="UnitSearch.Closest"/>
    public static CrewController? Closest(
        Vector2 from,
        ref float sqrLimit,
        Func<CrewController, bool>? condition = null
    ) => UnitSearch.Closest(Crews, IsActive, from, ref sqrLimit, condition);

    public static void ActionOnLowestActiveCrews(
        Func<CrewController, float> key,
        Action<bool, CrewController, float> callback
    )
    {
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
        var crew = Closest(new(x, y), ref sqrDistance, condition);
        callback(crew is not null, crew!, crew is null ? 0 : MathF.Sqrt(sqrDistance));
    }

    public static void ActionOnActiveCrews(
        float x,
        float y,
        float distance,
        Func<CrewController, bool>? condition,
        Action<CrewController> action
    ) => UnitSearch.ForEach(Crews, IsActive, new(x, y), distance * distance, condition, action);

    public static void ActionOnActiveCrews(float x, float y, float distance, Action<CrewController> action) =>
        ActionOnActiveCrews(x, y, distance, null, action);

    public static void ActionOnActiveCrews(Func<CrewController, bool>? condition, Action<CrewController> action) =>
        ActionOnActiveCrews(0, 0, float.PositiveInfinity, condition, action);
}
