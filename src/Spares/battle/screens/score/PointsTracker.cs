/*
 * Stores the points in one static property, whose setter invokes PointsChangedEvent after each
 * assignment, even of an equal value.
 */
namespace kwb;

/// <summary>The battle's points.</summary>
public static class PointsTracker
{
    public static readonly Signal<int> PointsChangedEvent = new();

    public static int pts
    {
        get;
        set
        {
            field = value;
            PointsChangedEvent.Invoke(value);
        }
    }
}
