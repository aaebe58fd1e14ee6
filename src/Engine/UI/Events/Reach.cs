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
        if (!control.IsUsable)
            return null;
        var bounds = control.Box.ScreenBounds;
        foreach (var spot in Spots)
            if (PointIn(bounds, spot) is { } point && Pointer.PressTargetAt(point) == control.Node)
                return point;
        return null;
    }

    /// <summary>Whether a good part of the widget, with what it holds, lies open to the pointer.</summary>
    public static bool IsOpen(Widget widget)
    {
        if (!widget.IsRunning)
            return false;
        var bounds = widget.Box.ScreenBounds;
        int open = 0;
        foreach (var spot in Spots)
            if (PointIn(bounds, spot) is { } point && Pointer.HitAt(point)?.IsWithin(widget.Node) == true && ++open > 2)
                return true;
        return false;
    }

    /// <summary>Whether it is a "tap anywhere", or the shade round a popup.</summary>
    public static bool FillsScreen(Selectable control) =>
        control.Get<Image>() is { Mode: ImageMode.Backdrop } || control.Box.Height >= Viewport.Canvas.Y;

    /// <summary>Where the player sees the control. One that fills the screen is where its hint is, or else nowhere.</summary>
    public static Rect? PlaceOf(Selectable control) =>
        FillsScreen(control)
            ? control.Node.GetInChildren<Label>()?.Box.ScreenBounds.Grown(HintPadding)
            : control.Box.ScreenBounds;

    /// <summary>Null if it lies outside the window.</summary>
    private static Vector2? PointIn(Rect bounds, Vector2 spot)
    {
        var point = bounds.Center + spot * bounds.Size;
        return Viewport.Bounds.Contains(point) ? point : null;
    }
}
