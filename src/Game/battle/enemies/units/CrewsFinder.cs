/*
 * Filters the crews registered with the AIController down to the active ones and passes them to
 * UnitSearch, which works in squared distances. The controller must exist before any call.
 */
using System.Diagnostics.CodeAnalysis;

namespace kwb;

/// <summary>Finds the active crews.</summary>
public static partial class CrewsFinder
{
    private static readonly Func<CrewController, bool> IsActive = static crew => crew.IsActive;

    /// <summary>
    /// Read afresh at each use, and it is the controller's own list, not a copy, so changes to it
    /// change the register.
    /// </summary>
    private static List<CrewController> Crews => AIController.SharedInstance.listCrews;

    /// <summary>
    /// On false, crew is null. The distance is plain and squared here, so 5 reaches as far as a
    /// squared limit of 25.
    /// </summary>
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

    /// <summary>
    /// A null condition is allowed, and an infinite distance stays infinite when squared.
    /// </summary>
    public static void ActionOnActiveCrews(
        float x,
        float y,
        float distance,
        Func<CrewController, bool>? condition,
        Action<CrewController> action
    ) => UnitSearch.ForEach(Crews, IsActive, new(x, y), distance * distance, condition, action);

    public static void ActionOnActiveCrews(float x, float y, float distance, Action<CrewController> action) =>
        ActionOnActiveCrews(x, y, distance, null, action);
}
