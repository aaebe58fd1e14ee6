namespace kwb;

/// <summary>The ground that can be stood on: inside the map's outline and out of its ponds and thickets.</summary>
public sealed class BlockPlayerMovement : Component
{
    /// <summary>The squared distance within which a point counts as on an edge.</summary>
    private const float OnEdge = 1e-10f;

    public Vector2[] outline = [];
    public List<Vector2[]> holes = [];

    /// <summary>The box round the outline, on a map that counts as fenced.</summary>
    public Rect? fence;

    /// <summary>Null until the map is placed.</summary>
    public static BlockPlayerMovement ShareInstance => Scene.Sole<BlockPlayerMovement>()!;

    /// <summary>Moves a unit that has left the ground back to its edge.</summary>
    public void Checking(Node player)
    {
        if (!IsStatableOnMap(player))
            player.Position = GetStatablePosition(player.Position);
    }

    public bool IsStatableOnMap(Node player) =>
        player.Position.SquaredDistanceTo(GetStatablePosition(player.Position)) < OnEdge;

    /// <summary>The nearest point that can be stood on.</summary>
    public Vector2 GetStatablePosition(Vector2 position)
    {
        // The holes come second, or a unit could slide along the outline through one that overlaps it.
        if (!Polygons.Contains(outline, position))
            position = Polygons.ClosestOnOutline(outline, position);
        foreach (var hole in holes)
        {
            if (Polygons.Contains(hole, position))
                return Polygons.ClosestOnOutline(hole, position);
        }
        return position;
    }
}
