namespace Duskmere.Engine;

/// <summary>A collider with any outline.</summary>
public sealed class PolygonCollider : CorneredCollider
{
    private Vector2[] corners = [];

    /// <summary>In the node's space; convex or not.</summary>
    public Vector2[] Points = [];

    public override ReadOnlySpan<Vector2> Corners
    {
        get
        {
            Array.Resize(ref corners, Points.Length);
            for (var i = 0; i < Points.Length; i++)
                corners[i] = Node.ToWorld(Offset + Points[i]);
            return corners;
        }
    }
}
