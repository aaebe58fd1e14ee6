namespace kwb;

/// <summary>Gives a pinned piece another place while the window is wide.</summary>
public sealed class WidePlace : Component
{
    public Vector2 spot,
        offset;
    public float scale = 1;

    /// <summary>Canvas units beside the column from which the window is wide enough for it.</summary>
    public float margin = WindowLayer.WideMargin;

    private (Vector2 Spot, Vector2 Offset) narrow;
    private bool isWide;

    /// <summary>Changes its place in a narrow window, whatever the window is now.</summary>
    public void SetNarrow(Vector2 spot, Vector2 offset)
    {
        if (isWide)
            narrow = (spot, offset);
        else
            Place(spot, offset);
    }

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame()
    {
        if (WindowLayer.HasBeside(margin) == isWide)
            return;
        isWide = !isWide;
        if (isWide)
        {
            narrow = (Node.Box().Pivot, Node.Box().Offset);
            Place(spot, offset);
        }
        else
            Place(narrow.Spot, narrow.Offset);
        if (scale != 1)
            Node.Scaled(isWide ? scale : 1);
    }

    private void Place(Vector2 spot, Vector2 offset)
    {
        var box = Node.Box();
        box.Anchor(spot);
        box.Offset = offset;
    }
}
