namespace kwb;

/// <summary>Gives a beam a body: one quad per segment, as wide as the line.</summary>
public class LineCollider : Component
{
    public LineController lineController = null!;

    /// <summary>The first segment's collider; the others are made like it.</summary>
    public PolygonCollider polygonCollider2D = null!;

    /// <summary>The line closes back to its first point.</summary>
    public bool loop;

    private readonly List<PolygonCollider> quads = [];

    /// <summary>Writes the four corners, in world space, of the quad around a segment.</summary>
    public void CalculateColliderPoints(Vector2 a, Vector2 b, Span<Vector2> corners)
    {
        var side = a.DirectionTo(b).Perpendicular * (b.X >= a.X ? 0.5f : -0.5f) * lineController.GetWidth();
        (corners[0], corners[1], corners[2], corners[3]) = (a + side, b + side, b - side, a - side);
    }

    protected override void OnLateFrame()
    {
        var points = lineController.GetPositions();
        var segments =
            points.Count < 2 ? 0
            : loop ? points.Count
            : points.Count - 1;
        while (quads.Count < segments)
            quads.Add(NewQuad());
        polygonCollider2D.Enabled = segments > 0;
        for (var i = 0; i < quads.Count; i++)
        {
            quads[i].Enabled = i < segments;
            if (i >= segments)
                continue;
            CalculateColliderPoints(points[i], points[(i + 1) % points.Count], quads[i].Points);
            foreach (ref var corner in quads[i].Points.AsSpan())
                corner = quads[i].Node.ToLocal(corner);
        }
    }

    private PolygonCollider NewQuad()
    {
        var first = polygonCollider2D;
        var quad =
            quads.Count == 0
                ? first
                : first.Node.Add(
                    new PolygonCollider
                    {
                        IsTrigger = first.IsTrigger,
                        Layer = first.Layer,
                        Mask = first.Mask,
                    }
                );
        quad.Points = new Vector2[4];
        return quad;
    }
}
