namespace Duskmere.Engine;

/// <summary>Points on curved paths, for t in 0..1.</summary>
public static class Splines
{
    public static Vector2 Bezier(Vector2 from, Vector2 control, Vector2 to, float t) =>
        Vector2.Lerp(Vector2.Lerp(from, control, t), Vector2.Lerp(control, to, t), t);

    public static Vector2 Bezier(Vector2 from, Vector2 first, Vector2 second, Vector2 to, float t) =>
        Vector2.Lerp(Bezier(from, first, second, t), Bezier(first, second, to, t), t);

    /// <summary>A Catmull-Rom curve through all points, each stretch taking an equal share of t.</summary>
    public static Vector2 Through(ReadOnlySpan<Vector2> points, float t)
    {
        var last = points.Length - 1;
        if (last == 0)
            return points[0];

        var i = Math.Clamp((int)(t * last), 0, last - 1);
        var (from, to) = (points[i], points[i + 1]);
        var leaving = (to - points[Math.Max(i - 1, 0)]) / 6f;
        var arriving = (points[Math.Min(i + 2, last)] - from) / 6f;
        return Bezier(from, from + leaving, to - arriving, to, t * last - i);
    }
}
