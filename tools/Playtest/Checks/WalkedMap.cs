namespace Duskmere.Playtest;

/// <summary>A map's ground with every plot built and every gate open, to be walked by a check.</summary>
internal sealed class WalkedMap : IDisposable
{
    private const int LongestLane = 1000;

    private readonly Node ground = new("Ground");
    private readonly NavArea area;

    /// <param name="file">Its path in the content.</param>
    /// <param name="hasWalls">Whether they are built, too.</param>
    public WalkedMap(string file, bool hasWalls = true)
    {
        var mode = file.Split('/')[1] switch
        {
            "daily" => PlayMode.DailyChallenge,
            "meteor" => PlayMode.MeteorFall,
            _ => PlayMode.Normal,
        };
        Map = MapBuilder.Build(MapBuilder.PathOf(mode, Path.GetFileNameWithoutExtension(file)));
        var land = Map.GetInChildren<NavArea>(includeInactive: true)!;
        area = ground.AddChild("Area").Add(new NavArea { Outline = land.Outline, Holes = land.Holes });
        foreach (var obstacle in Map.GetAllInChildren<NavObstacle>(includeInactive: true))
            if (!obstacle.IsDoor && (hasWalls || obstacle.Node.GetInParents<WallPiece>() is null))
                ground.AddChild("Obstacle", obstacle.Node.Position).Add(new NavObstacle { Size = obstacle.Size });
        Scene.Add(ground);
    }

    /// <summary>The map itself, which is in no scene.</summary>
    public Node Map { get; }

    public LevelManager Level => Map.Require<LevelManager>();

    /// <summary>The middles of the walkable cells that nobody can leave on foot.</summary>
    public IEnumerable<Vector2> Pockets()
    {
        var bounds = Polygons.Bounds(area.Outline);
        for (var y = MathF.Floor(bounds.Min.Y) + 0.5f; y < bounds.Max.Y; y++)
        for (var x = MathF.Floor(bounds.Min.X) + 0.5f; x < bounds.Max.X; x++)
        {
            var cell = new Vector2(x, y);
            if (Navigation.NearestWalkable(cell) == cell && !Navigation.CanWalk(cell, Level.startBioPosition.Position))
                yield return cell;
        }
    }

    /// <summary>The ways from the spawn zones to the main base, in steps of a unit.</summary>
    public IEnumerable<List<Vector2>> Lanes()
    {
        foreach (var zone in Level.spawn_zones)
        {
            List<Vector2> lane = [zone.Position];
            Vector2 rest;
            do
            {
                rest = Navigation.NextWaypoint(lane[^1], Level.mainBuilding.Position) - lane[^1];
                lane.Add(lane[^1] + rest.Limited(1));
            } while (rest.Length() > 0.1f && lane.Count < LongestLane);
            yield return lane;
        }
    }

    public void Dispose() => ground.Destroy();
}
