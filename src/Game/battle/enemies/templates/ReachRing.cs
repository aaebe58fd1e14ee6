namespace kwb;

/// <summary>
/// A dashed ring of radius 1 round whoever bursts. Where such rings overlap, only their common outline is drawn: in a crowd it
/// shows where the danger ends, and the rest would hide the ground.
/// </summary>
public sealed class ReachRing : Renderer
{
    private const int Dashes = 24;

    /// <summary>World units from the pivot of a dash's picture to the ring's edge.</summary>
    private const float PictureRadius = 4;

    /// <summary>World units into another ring over which a dash fades, or the outline would flicker as the crowd moves.</summary>
    private const float Fade = 0.4f;

    private static readonly List<ReachRing> Shown = [];
    private static readonly List<(Vector2 Centre, float Radius, float Alpha)> Near = [];

    private readonly Sprite dash = Art.Get("EnemyFx/Reach");

    /// <summary>Its figure's, which fades as it comes and goes.</summary>
    private float FigureAlpha => Node.GetInParents<SortGroup>()?.Alpha ?? 1;

    public ReachRing() => Layer = DrawLayer.Decal;

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        FindNear();
        for (var i = 0; i < Dashes; i++)
        {
            var place = Matrix3x2.CreateRotation(i * MathF.Tau / Dashes) * Node.World;
            var alpha = 1 - CoverAt(Vector2.Transform(Vector2.UnitY, place));
            if (alpha <= 0)
                continue;
            var faded = paint with { Tint = paint.Tint with { A = paint.Tint.A * alpha } };
            list.Sprite(dash, dash.WorldBox, Matrix3x2.CreateScale(1 / PictureRadius) * place * view, faded);
        }
    }

    protected override void OnEnable() => Shown.Add(this);

    protected override void OnDisable() => Shown.Remove(this);

    /// <summary>How much of a dash the rings that it lies within take away.</summary>
    private static float CoverAt(Vector2 point)
    {
        var cover = 0f;
        foreach (var (centre, radius, alpha) in Near)
        {
            var depth = radius - Vector2.Distance(point, centre);
            cover = MathF.Max(cover, alpha * MathF.Min(depth / Fade, 1));
            if (cover >= 1)
                break;
        }
        return cover;
    }

    private void FindNear()
    {
        Near.Clear();
        var (centre, radius) = (Node.Position, Node.Scale.Y);
        foreach (var other in Shown)
        {
            var (otherCentre, otherRadius) = (other.Node.Position, other.Node.Scale.Y);
            var reach = radius + otherRadius;
            if (other != this && Vector2.DistanceSquared(centre, otherCentre) < reach * reach)
                Near.Add((otherCentre, otherRadius, other.FigureAlpha));
        }
    }
}
