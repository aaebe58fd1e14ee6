namespace Duskmere.Engine;

/// <summary>
/// A rectangle in the form that searches want: an overlap is one comparison and a union one minimum, where a
/// <see cref="Rect"/> takes four branches that a crowd makes unpredictable. Its edges belong to it.
/// </summary>
public readonly struct Edges
{
    /// <summary>Left, bottom, minus right and minus top.</summary>
    private readonly Vector4 sides;

    public Edges(Vector2 min, Vector2 max) => sides = new Vector4(min.X, min.Y, -max.X, -max.Y);

    public Edges(Rect rect)
        : this(rect.Min, rect.Max) { }

    private Edges(Vector4 sides) => this.sides = sides;

    /// <summary>Overlaps nothing, and adds nothing to a union.</summary>
    public static Edges None => new(Vector4.PositiveInfinity);

    public bool Overlaps(Edges other) => Vector4.LessThanOrEqualAll(sides, -Vector4.Shuffle(other.sides, 2, 3, 0, 1));

    public Edges Union(Edges other) => new(Vector4.MinNative(sides, other.sides));
}
