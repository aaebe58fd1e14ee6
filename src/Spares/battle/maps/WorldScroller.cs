/*
 * Dresses the ground for the selected stage, then shifts it as the hero moves. SetSpriteBackground
 * shows the map node that matches the stage type and, for a vertical map, records the two
 * backgrounds and the height that Leapfrog relies on. OnStep then serves the active map:
 * SurroundPlayer lays three tiles round the one under the hero, while Leapfrog moves one
 * background past the other. OnStep leaves a square map where it is.
 */
namespace kwb;

/// <summary>
/// Keeps a tiled ground under the hero: four tiles leapfrog on an open map, and two on a vertical one.
/// </summary>
public sealed class WorldScroller : SingletonMono<WorldScroller>
{
    public enum Quadrant
    {
        TopLeft,
        TopRight,
        BotLeft,
        BotRight,
    }

    private const int DefaultTile = 1430000;

    public float tileSize = 32;
    public Node player = null!;

    /// <summary>The four tiles of the open map.</summary>
    public List<Node> tiles = [];
    public Node mapOpen = null!;
    public Node mapSquare = null!;
    public Node mapVertical = null!;
    public Node bg1 = null!;
    public Node bg2 = null!;

    /// <summary>The height of one vertical background.</summary>
    public float size;

    private Quadrant _currentQuadrant;
    private Node? _currentTile;

    public void SetSpriteBackground()
    {
        var stage = SelectedMap.Stage;
        if (stage.mapTile == 0)
            stage.mapTile = DefaultTile;
        var ground = LoadResourcesController.Instance.LoadBackgroundMap($"{stage.mapTile}");
        mapOpen.SetActive(stage.stageType == MapType.open);
        mapSquare.SetActive(stage.stageType == MapType.square);
        mapVertical.SetActive(stage.stageType == MapType.vertical);
        if (mapSquare.ActiveSelf)
            mapSquare.Children[1].Require<SpriteRenderer>().Sprite = ground;
        else if (mapOpen.ActiveSelf)
            Cover(mapOpen, ground, new Vector2(64));
        else
        {
            Cover(mapVertical, ground, new Vector2(29, 38.4f));
            (bg1, bg2) = (mapVertical.Children[0], mapVertical.Children[1]);
            size = bg1.Require<SpriteRenderer>().Size.Y * bg1.Scale.Y;
        }
    }

    /// <summary>
    /// Exactly on an edge no tile matches and the first one is taken, so the list must not be
    /// empty.
    /// </summary>
    public Node GetCurrentTile() => tiles.Find(IsPlayerOnTile) ?? tiles[0];

    public bool IsPlayerOnTile(Node tile)
    {
        // Taking the larger distance makes the area a square: with a tileSize of 32 the hero must
        // be less than 16 away on both axes.
        var away = Vector2.Abs(player.Position - tile.Position);
        return MathF.Max(away.X, away.Y) < tileSize / 2;
    }

    public Quadrant GetQuadrant(Node tile) =>
        (player.Position - tile.Position) switch
        {
            { X: < 0, Y: < 0 } => Quadrant.BotLeft,
            { X: < 0 } => Quadrant.TopLeft,
            { Y: < 0 } => Quadrant.BotRight,
            _ => Quadrant.TopRight,
        };

    public void SwitchBg() => (bg1, bg2) = (bg2, bg1);

    protected override void OnStep()
    {
        if (mapOpen.IsActive)
            SurroundPlayer();
        else if (mapVertical.IsActive)
            Leapfrog(player.Position.Y);
    }

    private static void Cover(Node map, Sprite? ground, Vector2 extent)
    {
        foreach (var piece in map.Children.Select(child => child.Require<SpriteRenderer>()))
            (piece.Sprite, piece.Size, piece.Tiled) = (ground, extent, true);
    }

    private void SurroundPlayer()
    {
        if (_currentTile is null || !IsPlayerOnTile(_currentTile))
            _currentTile = GetCurrentTile();
        var quadrant = GetQuadrant(_currentTile);
        // The tiles move only when the quadrant changes. Stepping from 15 right of one tile to 17
        // right puts the hero 15 left of its neighbour, which is such a change.
        if (quadrant == _currentQuadrant)
            return;
        _currentQuadrant = quadrant;
        var x = quadrant is Quadrant.TopLeft or Quadrant.BotLeft ? -tileSize : tileSize;
        var y = quadrant is Quadrant.BotLeft or Quadrant.BotRight ? -tileSize : tileSize;
        // With the current tile at (0, 0) and the hero at (-3, 5), the quadrant is TopLeft and the
        // others go to (-32, 0), (0, 32) and (-32, 32). Which tile takes which place does not
        // matter, as Cover gives them the same look.
        foreach (
            var (tile, offset) in tiles.Except([_currentTile]).Zip<Node, Vector2>([new(x, 0), new(0, y), new(x, y)])
        )
            tile.Position = _currentTile.Position + offset;
    }

    private void Leapfrog(float y)
    {
        // Here bg1 is the upper background and bg2 the lower, and the swap keeps it so. With a
        // size of 40, bg1 at 40 and bg2 at 0, a hero at 40 sends bg2 to 80; after the swap bg1 is
        // at 80 and bg2 at 40.
        if (y >= bg1.Position.Y)
            bg2.Position = bg2.Position.WithY(bg1.Position.Y + size);
        else if (y < bg2.Position.Y)
            bg1.Position = bg1.Position.WithY(bg2.Position.Y - size);
        else
            return;
        SwitchBg();
    }
}
