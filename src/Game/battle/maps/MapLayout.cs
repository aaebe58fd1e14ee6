namespace kwb;

/// <summary>A map's rounded shapes, and where they leave room for scenery.</summary>
public sealed class MapLayout(MapFile map)
{
    public const float RoadWidth = 4.4f;

    /// <summary>The ground about the main base that its trader, its townsfolk and the hero's start take up.</summary>
    private const float YardRadius = 14;

    public Vector2[] Boundary { get; } = Rounded(Rounded(map.boundary));
    public List<Vector2[]> Roads { get; } = map.roads.ConvertAll(Curved);
    public List<Vector2[]> Ponds { get; } = map.ponds.ConvertAll(Outline);
    public List<Vector2[]> Thickets { get; } = map.thickets.ConvertAll(Outline);
    public Vector2[] Zones { get; } = [.. map.roads.Select(road => road[0]), .. map.zones];

    /// <summary>What cannot be walked on within the boundary.</summary>
    public List<Vector2[]> Obstacles => field ??= [.. Ponds, .. Thickets];

    /// <summary>An oval with a gently uneven edge; the phase picks among such shapes.</summary>
    public static Vector2[] Blob(Vector2 center, Vector2 radii, float phase)
    {
        const int corners = 32;
        var points = new Vector2[corners];
        for (var i = 0; i < corners; i++)
        {
            var angle = MathF.Tau * i / corners;
            var swell = 1 + 0.07f * MathF.Sin(3 * angle + phase) + 0.06f * MathF.Sin(2 * angle - 2 * phase);
            points[i] = center + radii * swell * Maths.Direction(angle * Maths.ToDegrees);
        }
        return points;
    }

    /// <summary>Moves every corner away from the shape's middle.</summary>
    public static Vector2[] Grown(Vector2[] shape, float margin)
    {
        var center = Polygons.Bounds(shape).Center;
        return Array.ConvertAll(shape, corner => corner + center.DirectionTo(corner) * margin);
    }

    /// <summary>How far a point lies beyond the clearing's edge; negative inside.</summary>
    public float Beyond(Vector2 point) => SignedDistance(Boundary, point);

    /// <summary>How far a point is from the nearest road; negative on one.</summary>
    public float FromRoads(Vector2 point)
    {
        var nearest = float.MaxValue;
        foreach (var road in Roads)
        foreach (var spot in road)
            nearest = MathF.Min(nearest, spot.DistanceTo(point) - RoadWidth / 2);
        return nearest;
    }

    /// <summary>How far a point is from the nearest road or obstacle; negative on one.</summary>
    public float FromRoadsAndObstacles(Vector2 point)
    {
        var nearest = MathF.Min(FromRoads(point), point.DistanceTo(map.mainBase) - 8.5f);
        foreach (var obstacle in Obstacles)
            nearest = MathF.Min(nearest, SignedDistance(obstacle, point));
        return nearest;
    }

    /// <summary>Whether something upright can stand here without crowding a plot, a wall, a zone or placed scenery.</summary>
    public bool IsVacant(Vector2 point) =>
        FromRoadsAndObstacles(point) > 1.5f
        && point.DistanceTo(map.mainBase) > YardRadius
        && Zones.Concat(map.plots.Select(plot => plot.at)).All(taken => taken.DistanceTo(point) > 6)
        // What grows just south of a plot's marker would stand in front of its price.
        && map.plots.All(plot => plot.at.DistanceTo(point + new Vector2(0, 6)) > 4)
        && map.walls.SelectMany(wall => wall.line.Zip(wall.line.Skip(1)))
            .All(run => point.DistanceTo(point.ClosestOnSegment(run.First, run.Second)) > 3)
        && map.scenery.Values.Concat(map.objects.Values)
            .SelectMany(places => places)
            .All(taken => taken.DistanceTo(point) > 3.5f)
        && map.landmarks.Values.All(landmark => landmark.at.DistanceTo(point) > 7);

    /// <summary>How far a point lies outside a shape; negative inside.</summary>
    public static float SignedDistance(Vector2[] shape, Vector2 point) =>
        point.DistanceTo(Polygons.ClosestOnOutline(shape, point)) * (Polygons.Contains(shape, point) ? -1 : 1);

    private static Vector2[] Outline(MapFile.Oval oval) => Blob(oval.at, oval.size, phase: oval.at.X);

    /// <summary>Cuts every corner of a closed shape.</summary>
    private static Vector2[] Rounded(Vector2[] shape) =>
        [
            .. shape.SelectMany(
                (corner, i) =>
                    new[] { 0.25f, 0.75f }.Select(t => Vector2.Lerp(corner, shape[(i + 1) % shape.Length], t))
            ),
        ];

    private static Vector2[] Curved(Vector2[] road)
    {
        var steps = (road.Length - 1) * 8;
        return [.. Enumerable.Range(0, steps + 1).Select(step => Splines.Through(road, (float)step / steps))];
    }
}
