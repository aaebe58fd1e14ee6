namespace Duskmere.Engine;

/// <summary>
/// The window as the game sees it. Screen space is measured in canvas units from the window's centre, y up; the whole
/// portrait canvas always fits, and a window of another shape shows more on one axis.
/// </summary>
public static class Viewport
{
    public static readonly Vector2 Canvas = new(1080, 1920);

    /// <summary>The window's size in pixels, kept up to date by the host.</summary>
    public static Vector2 Pixels { get; set; } = Canvas;

    /// <summary>Pixels per canvas unit.</summary>
    public static float Scale => MathF.Min(Pixels.X / Canvas.X, Pixels.Y / Canvas.Y);

    /// <summary>The window's size in canvas units.</summary>
    public static Vector2 Size => Pixels / Scale;

    /// <summary>The window in screen space.</summary>
    public static Rect Bounds => Rect.Around(Vector2.Zero, Size);

    /// <summary>From pixels (origin top left, y down) to screen space.</summary>
    public static Vector2 PixelToScreen(Vector2 pixel) =>
        new Vector2(pixel.X - Pixels.X / 2, Pixels.Y / 2 - pixel.Y) / Scale;

    public static Vector2 ScreenToPixel(Vector2 point) => Pixels / 2 + new Vector2(point.X, -point.Y) * Scale;
}
