namespace kwb.UI;

/// <summary>
/// Fades a control while it lies over something of the town that the player wants to see. It still answers, and is plain
/// again under the pointer.
/// </summary>
public sealed class GivesWay : Component
{
    private const float Faded = 0.35f,
        FadeTime = 0.25f;

    /// <summary>Real seconds between two looks at what lies beneath.</summary>
    private const float Interval = 0.2f;

    public Group group = null!;

    private bool isFaded;
    private float nextLook;

    protected override void OnEnable() => (isFaded, nextLook) = (false, 0);

    protected override void OnDisable() => group.Alpha = 1;

    protected override void OnFrame()
    {
        if (Clock.RealTime < nextLook)
            return;
        nextLook = Clock.RealTime + Interval;
        var bounds = Node.Box().ScreenBounds;
        if (isFaded == (!bounds.Contains(Input.Pointer) && TownSights.LieUnder(bounds)))
            return;
        isFaded = !isFaded;
        group.FadeTo(isFaded ? Faded : 1, FadeTime).InRealTime();
    }
}

public static class GivesWayExtensions
{
    public static Node GivingWay(this Node control)
    {
        var way = new GivesWay();
        return control.Grouped(out way.group).With(way);
    }
}
