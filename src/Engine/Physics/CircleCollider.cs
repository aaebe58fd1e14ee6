namespace Duskmere.Engine;

/// <summary>A round collider, which stays round however its node is scaled.</summary>
public sealed class CircleCollider : Collider
{
    public float Radius = 0.5f;

    /// <summary>Scaled by the larger of the node's two scales.</summary>
    public float WorldRadius
    {
        get
        {
            var scale = Vector2.Abs(Node.Scale);
            return Radius * MathF.Max(scale.X, scale.Y);
        }
    }

    public override Rect Bounds => Rect.Around(Center, new Vector2(2f * WorldRadius));

    public override bool Contains(Vector2 point) => OverlapsCircle(point, 0f);

    public override bool OverlapsCircle(Vector2 center, float radius) =>
        Center.DistanceTo(center) <= WorldRadius + radius;

    public override Vector2 ClosestOnOutline(Vector2 point) =>
        Center + Maths.Direction((point - Center).Angle) * WorldRadius;
}
