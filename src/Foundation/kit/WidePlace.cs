namespace kwb;

/// <summary>Gives a pinned piece another place while the window is wide.</summary>
public sealed class WidePlace : Component
{
    public Vector2 spot,
        offset;
    public float scale = 1;

    private (Vector2 Spot, Vector2 Offset) narrow;
    private bool isWide;

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame()
    {
        if (WindowLayer.IsWindowWide == isWide)
            return;
        isWide = !isWide;
        var box = Node.Box();
        if (isWide)
            narrow = (box.Pivot, box.Offset);
        var place = isWide ? (spot, offset) : narrow;
        box.Anchor(place.Item1);
        box.Offset = place.Item2;
        if (scale != 1)
            Node.Scaled(isWide ? scale : 1);
    }
}
