namespace Duskmere.Engine;

/// <summary>What a pointer could hit right now. The focus goes nowhere else, so screens need not say what covers what.</summary>
public static class Reach
{
    /// <summary>Where a box is tried, in fractions of its size from its centre.</summary>
    private static readonly Vector2[] Spots =
    [
        .. from y in new[] { 0, -0.4f, 0.4f } from x in new[] { 0, -0.4f, 0.4f } select new Vector2(x, y),
    ];

    /// <summary>A bare text has none of a button's room about it.</summary>
    private const float HintPadding = 12;

    /// <summary>The controls that can take the focus, back to front.</summary>
    public static List<Selectable> Controls() =>
        [.. Canvas.Visible().OfType<Selectable>().Where(control => control.TakesFocus && PointOn(control) != null)];

    /// <summary>A point of screen space at which a tap would work the control, if there is one.</summary>
    public static Vector2? PointOn(Selectable control)
    {
        if (control.IsUsable)
            foreach (var point in PointsIn(control.Box))
                if (Pointer.PressTargetAt(point) == control.Node)
                    return point;
        return null;
    }

    /// <summary>Whether a good part of the widget, with what it holds, lies open to the pointer.</summary>
    public static bool IsOpen(Widget widget) =>
        widget.IsRunning
        && PointsIn(widget.Box).Where(point => Pointer.HitAt(point)?.IsWithin(widget.Node) == true).Skip(2).Any();

    /// <summary>Whether it is a "tap anywhere", or the shade round a popup.</summary>
    public static bool FillsScreen(Selectable control) =>
        control.Get<Image>() is { Mode: ImageMode.Backdrop } || control.Box.Height >= Viewport.Canvas.Y;

    /// <summary>Where the player sees the control. One that fills the screen is where its hint is, or else nowhere.</summary>
    public static Rect? PlaceOf(Selectable control) =>
        FillsScreen(control)
            ? control.Node.GetInChildren<Label>()?.Box.ScreenBounds.Grown(HintPadding)
            : control.Box.ScreenBounds;

    private static IEnumerable<Vector2> PointsIn(Box box)
    {
        var bounds = box.ScreenBounds;
        return Spots.Select(spot => bounds.Center + spot * bounds.Size).Where(Viewport.Bounds.Contains);
    }
}
