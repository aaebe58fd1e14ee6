namespace kwb.UI;

/// <summary>Rows of five item tiles in a list. They are placed by hand, so that those out of sight can be switched off.</summary>
public static class TileGrid
{
    public const int Columns = 5;

    private const int FewestTilesToCull = 16;

    /// <summary>Canvas units: from tile to tile, and from the middle of the view to where tiles are switched off.</summary>
    private const float Pitch = 209,
        CullDistance = 1100;

    public static float HeightOf(int tiles) => (tiles - 1) / Columns * Pitch + EquipmentItem.Size;

    /// <summary>For a tile that is pinned on the top of its parent.</summary>
    public static void Place(Node tile, int index) =>
        tile.Box().Offset = new(
            (index % Columns - Columns / 2) * Pitch,
            -(index / Columns) * Pitch - EquipmentItem.Size / 2
        );

    /// <summary>Seconds until a tile pops in: they come in diagonal waves.</summary>
    public static float ShowDelay(int index, int columns = Columns) => 0.1f * (index / columns + index % columns);

    /// <param name="used">How many of the tiles show an item.</param>
    public static void Cull<T>(List<T> tiles, int used, ScrollView view)
        where T : Component
    {
        if (tiles.Count < FewestTilesToCull)
            return;
        for (var i = 0; i < used; i++)
        {
            var tile = tiles[i].Node;
            var isNear = MathF.Abs(tile.Position.Y - view.Position.Y) < CullDistance;
            tile.SetActive(isNear);
            // Switching a tile off cuts its pop-in short.
            if (!isNear)
                (tile.Require<Group>().Alpha, tile.LocalScale) = (1, Vector2.One);
        }
    }
}
