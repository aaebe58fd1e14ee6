namespace Duskmere.Engine;

// Shapes of plain colour. Their edges fade out over one pixel, in place of multisampling.
public sealed partial class DrawList
{
    /// <summary>Draws a band along points, with round ends. A tapered one grows from nothing at its first point.</summary>
    public void Band(
        ReadOnlySpan<Vector2> points,
        float width,
        in Matrix3x2 matrix,
        in Paint paint,
        bool tapered = false
    )
    {
        if (points.Length < 2)
            return;
        float radius = width / 2 * ScaleOf(matrix).Y;
        (Corner Left, Corner Right, Vector2 Normal) last = default;
        for (int i = 0; i < points.Length; i++)
        {
            var point = Vector2.Transform(points[i], matrix);
            var before = Vector2.Transform(points[Math.Max(i - 1, 0)], matrix);
            var after = Vector2.Transform(points[Math.Min(i + 1, points.Length - 1)], matrix);
            var normal = Mitre(before, point, after);
            float share = tapered ? i / (points.Length - 1f) : 1;
            Corner left = new(point + normal * radius * share, Alpha: share),
                right = new(point - normal * radius * share, Alpha: share);
            if (i > 0)
            {
                Add(null, last.Left, left, right, last.Right, paint);
                Feather(last.Left, left, last.Normal, normal, paint);
                Feather(last.Right, right, -last.Normal, -normal, paint);
            }
            if (i == points.Length - 1 || (i == 0 && !tapered))
                Cap(point, i == 0 ? normal : -normal, radius, paint);
            last = (left, right, normal);
        }
    }

    /// <summary>Fills a shape whose whole edge is in sight of its points' average.</summary>
    public void Polygon(ReadOnlySpan<Vector2> points, in Matrix3x2 matrix, in Paint paint)
    {
        var sum = Vector2.Zero;
        foreach (var point in points)
            sum += point;
        var centre = Vector2.Transform(sum / points.Length, matrix);
        for (int i = 0; i < points.Length; i++)
            Wedge(
                centre,
                Vector2.Transform(points[i], matrix),
                Vector2.Transform(points[(i + 1) % points.Length], matrix),
                paint
            );
    }

    /// <summary>Half a disc, anticlockwise from <paramref name="normal"/>.</summary>
    private void Cap(Vector2 centre, Vector2 normal, float radius, in Paint paint)
    {
        int wedges = radius > 16 ? 12 : 3;
        var turn = Matrix3x2.CreateRotation(MathF.PI / wedges);
        var spoke = normal * radius;
        for (int i = 0; i < wedges; i++)
            Wedge(centre, centre + spoke, centre + (spoke = Vector2.Transform(spoke, turn)), paint);
    }

    private void Wedge(Vector2 centre, Vector2 from, Vector2 to, in Paint paint)
    {
        Add(null, new(centre), new(from), new(to), new(to), paint);
        Feather(new(from), new(to), (from - centre).Normalized, (to - centre).Normalized, paint);
    }

    private void Feather(Corner from, Corner to, Vector2 outFrom, Vector2 outTo, in Paint paint)
    {
        float pixel = 1 / Viewport.Scale;
        Add(
            null,
            from,
            to,
            new(to.Position + outTo * pixel, Alpha: 0),
            new(from.Position + outFrom * pixel, Alpha: 0),
            paint
        );
    }

    /// <summary>The way to a band's left edge at a point, lengthened at a bend so that the band keeps its width.</summary>
    private static Vector2 Mitre(Vector2 before, Vector2 point, Vector2 after)
    {
        Vector2 arriving = (point - before).Normalized,
            leaving = (after - point).Normalized,
            along = (arriving + leaving).Normalized;
        float cosine = MathF.Max(Vector2.Dot(along, arriving), Vector2.Dot(along, leaving));
        return along.Perpendicular / MathF.Max(cosine, 0.5f);
    }
}
