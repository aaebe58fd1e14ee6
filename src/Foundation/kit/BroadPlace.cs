namespace kwb;

/// <summary>
/// Widens its box by whole columns where the window has room beside the usual one. What lies in it spreads by itself:
/// columns <see cref="Placement.InLanes"/>, grids, rows and lists.
/// </summary>
public sealed class BroadPlace : Component
{
    /// <summary>Less than the column of any page or window, but so much that four columns never make five lanes.</summary>
    public const float LeastLane = 825;

    /// <summary>Canvas units that a further column takes.</summary>
    public float step;

    /// <summary>How many columns it has at the most.</summary>
    public int most;

    /// <summary>Raised when the window has been given another width that changes <see cref="Columns"/>.</summary>
    public readonly Signal Changed = new();

    /// <summary>How many it has now.</summary>
    [Copied]
    public int Columns { get; private set; } = 1;

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame()
    {
        var beside = (int)((Viewport.Size.X - Viewport.Canvas.X) / step);
        var fitting = Math.Clamp(1 + beside, 1, most);
        if (fitting == Columns)
            return;
        Node.Box().Extent += new Vector2((fitting - Columns) * step, 0);
        Columns = fitting;
        Changed.Invoke();
    }
}
