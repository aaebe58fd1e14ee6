namespace Duskmere.Engine;

/// <summary>A patch of plain colour. Every point of its edge must be in sight of the points' average.</summary>
public sealed class PolygonRenderer : Renderer
{
    /// <summary>The edge, in the node's own space.</summary>
    public Vector2[] Points = [];

    public PolygonRenderer() => Layer = DrawLayer.Ground;

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint) =>
        list.Polygon(Points, Node.World * view, paint);
}
