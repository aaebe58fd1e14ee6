/*
 * Answers geometry questions about a polygon given as its corners in order, the last joined to the
 * first. The edge loops start with that closing edge, as `before` begins at the last corner.
 * Overlap builds on Cross and Contains, and no state is kept.
 */
namespace Duskmere.Engine;

/// <summary>Questions about closed polygons, convex or not, wound either way.</summary>
public static class Polygons
{
    public static bool Contains(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        var inside = false;
        for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
        {
            var (a, b) = (corners[before], corners[i]);
            // Counts the edges to the right of the point; an odd count means inside. One end must
            // be above and the other not, so a shared corner counts once and a level edge never
            // divides by zero. In a square from 0 to 2, point (1, 1) passes the edge at x = 2 but
            // not the one at x = 0: inside.
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (point.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X))
                inside = !inside;
        }
        return inside;
    }

    public static Vector2 ClosestOnOutline(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        var (best, bestDistance) = (point, float.MaxValue);
        for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
        {
            var candidate = point.ClosestOnSegment(corners[before], corners[i]);
            var distance = candidate.SquaredDistanceTo(point);
            if (distance < bestDistance)
                (best, bestDistance) = (candidate, distance);
        }
        return best;
    }

    public static Rect Bounds(ReadOnlySpan<Vector2> corners)
    {
        if (corners.IsEmpty)
            return default;
        var (min, max) = (corners[0], corners[0]);
        foreach (var corner in corners)
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return Rect.Between(min, max);
    }

    public static bool Overlap(ReadOnlySpan<Vector2> first, ReadOnlySpan<Vector2> second)
    {
        if (first.IsEmpty || second.IsEmpty)
            return false;
        for (int i = 0, iBefore = first.Length - 1; i < first.Length; iBefore = i++)
        {
            for (int j = 0, jBefore = second.Length - 1; j < second.Length; jBefore = j++)
            {
                if (Cross(first[iBefore], first[i], second[jBefore], second[j]))
                    return true;
            }
        }
        // With no edges crossing, the shapes are apart or one holds the other whole, so one corner
        // of each decides.
        return Contains(first, second[0]) || Contains(second, first[0]);
    }

    private static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        IsLeft(a, b, c) != IsLeft(a, b, d) && IsLeft(c, d, a) != IsLeft(c, d, b);

    private static bool IsLeft(Vector2 from, Vector2 to, Vector2 point) =>
        Vector2.Dot((to - from).Perpendicular, point - from) > 0f;
}
