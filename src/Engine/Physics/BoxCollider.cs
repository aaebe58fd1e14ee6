/*
 * Works out a box's four world corners from its node, offset and size at each read; the inherited
 * bounds, containment and outline tests all start from them.
 */
namespace Duskmere.Engine;

/// <summary>A rectangle that turns and scales with its node.</summary>
public sealed class BoxCollider : CorneredCollider
{
    private readonly Vector2[] corners = new Vector2[4];

    public Vector2 Size = Vector2.One;

    public override ReadOnlySpan<Vector2> Corners
    {
        get
        {
            var half = Size / 2f;
            // Goes round the outline, since neighbours must share a side: (-,-), (+,-), (+,+),
            // (-,+).
            corners[0] = Node.ToWorld(Offset - half);
            corners[1] = Node.ToWorld(Offset + half.WithY(-half.Y));
            corners[2] = Node.ToWorld(Offset + half);
            corners[3] = Node.ToWorld(Offset + half.WithX(-half.X));
            return corners;
        }
    }
}
