namespace Duskmere.Engine;

/// <summary>
/// What the renderer draws: four corners in screen space, in order round the edge. A triangle repeats its last corner.
/// </summary>
public record struct Quad
{
    public Corner A,
        B,
        C,
        D;

    /// <summary>Null for a plain colour.</summary>
    public Picture? Picture;

    /// <summary>Canvas units per pixel of the drawing, from which the renderer chooses how finely to rasterise.</summary>
    public float Magnification;
    public Paint Paint;

    /// <summary>Index into <see cref="DrawList.Clips"/>.</summary>
    public int Clip;

    public readonly Rect Bounds => BoundsOf(A, B, C, D);

    public static Rect BoundsOf(in Corner a, in Corner b, in Corner c, in Corner d) =>
        Rect.Between(
            Vector2.Min(Vector2.Min(a.Position, b.Position), Vector2.Min(c.Position, d.Position)),
            Vector2.Max(Vector2.Max(a.Position, b.Position), Vector2.Max(c.Position, d.Position))
        );
}

/// <summary>A corner of a quad. <paramref name="Uv"/> runs from (0,0) at the picture's bottom left to (1,1).</summary>
public readonly record struct Corner(Vector2 Position, Vector2 Uv = default, float Alpha = 1);
