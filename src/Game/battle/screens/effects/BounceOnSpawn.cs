namespace kwb;

/// <summary>Drops its node into place, growing from nothing, each time it is shown. No pause leaves it half grown.</summary>
public sealed class BounceOnSpawn : Component
{
    public float bounceHeight = 1;

    /// <summary>Seconds of the fall, of the growth, and before the fall.</summary>
    public float duration = 0.35f,
        scaleTime = 0.25f,
        delayTime;
    public Curve curvescale = Theme.Pop,
        curvemove = Curve.Straight((0, 0), (0.6f, 1), (0.8f, 0.85f), (1, 1));

    /// <summary>Off, the node simply appears.</summary>
    public bool active_bound = true;

    private Vector2 _startPos,
        originalScale;
    private Tween? fall,
        growth;

    protected override void OnCreate() => (_startPos, originalScale) = (Node.LocalPosition, Node.LocalScale);

    protected override void OnEnable()
    {
        if (!active_bound)
        {
            (Node.LocalPosition, Node.LocalScale) = (_startPos, originalScale);
            return;
        }
        Node.LocalPosition = _startPos + new Vector2(0, bounceHeight);
        if (Node.Parent?.Get<GoldPickup>() is null)
            Node.LocalScale = Vector2.Zero;
        fall = Node.MoveLocalTo(_startPos, duration).Eased(curvemove).Delayed(delayTime).InRealTime().OnComplete(Land);
        growth = Node.ScaleTo(originalScale, scaleTime).Eased(curvescale).InRealTime();
    }

    protected override void OnDisable()
    {
        if (fall is { IsRunning: true })
            Land();
        fall?.Cancel();
        growth?.Cancel();
    }

    private void Land() => Node.LocalPosition = _startPos;
}
