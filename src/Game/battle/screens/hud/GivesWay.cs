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

    /// <summary>What fades.</summary>
    public IFadeable face = null!;

    private bool isFaded;
    private float plain,
        nextLook;

    protected override void OnEnable() => (plain, isFaded, nextLook) = (face.Alpha, false, 0);

    protected override void OnDisable() => face.Alpha = plain;

    protected override void OnFrame()
    {
        if (Clock.RealTime < nextLook)
            return;
        nextLook = Clock.RealTime + Interval;
        var bounds = Node.Box().ScreenBounds;
        if (isFaded == (!bounds.Contains(Input.Pointer) && TownSights.LieUnder(bounds)))
            return;
        isFaded = !isFaded;
        face.FadeTo(isFaded ? Faded * plain : plain, FadeTime).InRealTime();
    }
}

public static class GivesWayExtensions
{
    public static Node GivingWay(this Node control)
    {
        control.Grouped(out var all);
        return control.With(new GivesWay { face = all });
    }

    /// <summary>Fades only what the sign's words stand on, since they are to be read now.</summary>
    public static Node BaringItsWords(this Node sign) => sign.With(new GivesWay { face = sign.Require<Image>() });
}
