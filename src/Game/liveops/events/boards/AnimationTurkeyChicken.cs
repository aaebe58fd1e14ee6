namespace kwb.UI.LiveOps.Turkey;

/// <summary>Eases a picture to a place and a size, where it vanishes. Once hidden it is back where it began.</summary>
public sealed class AnimationTurkeyChicken : Component
{
    private const float Near = 0.01f;

    public Node targetPosition = null!;
    public float targetScale = 0.15f;

    /// <summary>The share of the way left that is covered in a second.</summary>
    public float moveSpeed = 5,
        scaleSpeed = 5;

    /// <summary>Null while it is at rest.</summary>
    private Vector2? defaultPosition;

    public void StartMoveAndScale() => defaultPosition ??= Node.LocalPosition;

    protected override void OnFrame()
    {
        if (defaultPosition is null)
            return;
        var (place, size) = (targetPosition.Position, new Vector2(targetScale));
        Position = Vector2.Lerp(Position, place, Math.Min(moveSpeed * Clock.RealDelta, 1));
        Node.LocalScale = Vector2.Lerp(Node.LocalScale, size, Math.Min(scaleSpeed * Clock.RealDelta, 1));
        if (Vector2.Distance(Position, place) < Near && Vector2.Distance(Node.LocalScale, size) < Near)
            this.Hide();
    }

    protected override void OnDisable()
    {
        if (defaultPosition is { } start)
            (Node.LocalPosition, Node.LocalScale, defaultPosition) = (start, Vector2.One, null);
    }
}
