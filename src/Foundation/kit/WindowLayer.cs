namespace kwb;

/// <summary>
/// A layer as wide as the window, so that controls hang on its edges while windows and lists keep their column. Its parent
/// has to be as wide as the canvas.
/// </summary>
public sealed class WindowLayer : Component
{
    /// <summary>Canvas units that a wide window has to spare on either side of the column.</summary>
    private const float WideMargin = 400;

    /// <summary>Also as tall, where a window is taller than the canvas.</summary>
    public bool isTall;

    public static bool IsWindowWide => Spare.X / 2 >= WideMargin;

    private static Vector2 Spare => Vector2.Max(Viewport.Size - Viewport.Canvas, Vector2.Zero);

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame() => Node.Box().Extent = isTall ? Spare : Spare with { Y = 0 };
}
