namespace kwb;

/// <summary>
/// A layer as wide as the window, so that controls hang on its edges while windows and lists keep their column. In a small
/// window all on it is larger, or its labels could not be read. Its parent has to be as wide as the canvas.
/// </summary>
public sealed class WindowLayer : Component
{
    /// <summary>Canvas units that a wide window has to spare on either side of the column.</summary>
    public const float WideMargin = 400;

    /// <summary>Canvas units past the edges of any window.</summary>
    public const float Reach = 20000;

    /// <summary>Pixels to a canvas unit under which a window is small, as on a laptop of 1366x768.</summary>
    private const float SmallScale = 0.43f;

    /// <summary>Canvas units beside the column that the larger controls take.</summary>
    private const float ZoomedMargin = 600;

    /// <summary>Also as tall, where a window is taller than the canvas.</summary>
    public bool isTall;

    public static bool IsWindowWide => HasBeside(WideMargin);

    /// <summary>How much larger than on the canvas all is drawn.</summary>
    public static float Zoom => Viewport.Scale < SmallScale && HasBeside(ZoomedMargin) ? 1.25f : 1;

    private static Vector2 Spare => Vector2.Max(Viewport.Size - Viewport.Canvas, Vector2.Zero);

    /// <summary>Whether the window has so many canvas units to spare on either side of the column.</summary>
    public static bool HasBeside(float margin) => Spare.X / 2 >= margin;

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame()
    {
        var size = Viewport.Canvas + (isTall ? Spare : Spare with { Y = 0 });
        Node.LocalScale = new Vector2(Zoom);
        Node.Box().Extent = size / Zoom - Viewport.Canvas;
    }
}
