namespace kwb.UI;

/// <summary>Rows of item tiles in a list. They are placed by hand, so that those out of sight can be switched off.</summary>
public static class TileGrid
{
    /// <summary>Tiles to a row, for each column of the page.</summary>
    public const int Columns = 5;

    private const int FewestTilesToCull = 16;

    /// <summary>Canvas units: from tile to tile, and from the middle of the view to where tiles are switched off.</summary>
    private const float Pitch = 209,
        CullDistance = 1100;

    /// <param name="tiles">Each is pinned on the grid's top.</param>
    /// <param name="pageColumns">How many columns the page has.</param>
    public static void Arrange(Box grid, IEnumerable<Component> tiles, int pageColumns)
    {
        var (inRow, row) = (pageColumns * Columns, 0);
        foreach (var (index, tile) in tiles.Index())
        {
            row = index / inRow;
            tile.Node.Box().Offset = new(
                (index % inRow - (inRow - 1) / 2f) * Pitch,
                -row * Pitch - EquipmentItem.Size / 2
            );
        }
        grid.Height = row * Pitch + EquipmentItem.Size;
    }

    /// <summary>Seconds until a tile pops in: they come in diagonal waves.</summary>
    public static float ShowDelay(int index, int columns) => 0.1f * (index / columns + index % columns);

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
