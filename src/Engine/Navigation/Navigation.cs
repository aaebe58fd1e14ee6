namespace Duskmere.Engine;

/// <summary>Moves the agents every frame, over a grid that is redrawn when an obstacle comes, goes or moves.</summary>
public static class Navigation
{
    /// <summary>An agent this near to the area's bounds still walks in.</summary>
    private const float Outskirts = 30f;

    /// <summary>The share of an overlap that is undone in a second.</summary>
    private const float Stiffness = 12f;

    /// <summary>A dense crowd costs no more than this many neighbours an agent.</summary>
    private const int MostNeighbours = 8;

    private static readonly List<NavAgent> Agents = [];
    private static readonly List<NavObstacle> Fixed = [];
    private static readonly List<NavObstacle> Moving = [];

    /// <summary>Each of <see cref="Agents"/> as the frame found it, side by side in memory.</summary>
    private static readonly List<Body> Bodies = [];
    private static readonly SpatialGrid Crowd = new(cellSize: 2f);

    /// <summary>The ground for those who open doors, and for the rest.</summary>
    private static readonly NavGrid OpenGrid = new(),
        ShutGrid = new();
    private static bool isStale = true;

    internal static NavArea? Area
    {
        get;
        set => (field, isStale) = (value, true);
    }

    /// <summary>The point itself if it is walkable.</summary>
    public static Vector2 NearestWalkable(Vector2 point) => GridFor(opensDoors: false).NearestFree(point);

    /// <summary>Whether somebody who opens every door can walk from one point to another.</summary>
    public static bool CanWalk(Vector2 from, Vector2 to) => GridFor(opensDoors: true).Connects(from, to);

    /// <summary>The first door that a walker who opens none must break to get to a point. Null if there is a way round, or no way at all.</summary>
    public static NavObstacle? DoorOnTheWay(Vector2 from, Vector2 to)
    {
        var shut = GridFor(opensDoors: false);
        if (shut.Connects(from, to) || OpenGrid.FirstStepInto(shut, from, to) is not { } threshold)
            return null;
        NavObstacle? nearest = null;
        foreach (var obstacle in Fixed)
        {
            if (obstacle.IsDoor && !(obstacle.DistanceTo(threshold) >= nearest?.DistanceTo(threshold)))
                nearest = obstacle;
        }
        return nearest;
    }

    /// <summary>Where a walker ends up that is moved, and kept out of what blocks the way.</summary>
    public static Vector2 Slide(Vector2 from, Vector2 motion) => GridFor(opensDoors: false).Slide(from, motion);

    /// <summary>The next corner on the way, for a walker that is no agent and opens every door.</summary>
    public static Vector2 NextWaypoint(Vector2 from, Vector2 to) => GridFor(opensDoors: true).NextWaypoint(from, to);

    internal static bool IsNearArea(Vector2 point) =>
        Area is null || GridFor(opensDoors: false).Bounds.Grown(Outskirts).Contains(point);

    internal static void Add(NavAgent agent) => Agents.Add(agent);

    internal static void Remove(NavAgent agent) => Agents.RemoveSame(agent);

    internal static void Add(NavObstacle obstacle)
    {
        (obstacle.Moves ? Moving : Fixed).Add(obstacle);
        isStale |= !obstacle.Moves;
    }

    internal static void Remove(NavObstacle obstacle)
    {
        Moving.Remove(obstacle);
        isStale |= Fixed.Remove(obstacle);
    }

    internal static void MoveAgents()
    {
        var delta = Clock.Delta;
        if (delta <= 0f || Agents.Count == 0)
            return;
        foreach (var obstacle in Fixed)
            isStale |= obstacle.Center != obstacle.DrawnAt;

        Crowd.Clear();
        Bodies.Clear();
        for (var i = 0; i < Agents.Count; i++)
        {
            Prefetch.Ahead(Agents, i);
            var agent = Agents[i];
            Bodies.Add(new Body(agent.Position, agent.Radius, agent.Priority));
            if (agent.Avoids)
                Crowd.Add(i, Bodies[i].Bounds);
        }

        for (var i = 0; i < Agents.Count; i++)
        {
            Prefetch.Ahead(Agents, i);
            var agent = Agents[i];
            if (!agent.IsOnMesh)
                continue;
            var grid = GridFor(agent.OpensDoors);
            var motion = agent.Steer(grid, delta);
            if (agent.Avoids)
                motion = AvoidOthers(i, motion, delta);
            if (motion != Vector2.Zero)
                agent.Position = grid.Slide(Bodies[i].Position, motion);
        }
    }

    private static NavGrid GridFor(bool opensDoors)
    {
        if (isStale)
        {
            ShutGrid.Draw(Area, Fixed);
            OpenGrid.Draw(Area, Fixed.FindAll(static obstacle => !obstacle.IsDoor));
        }
        isStale = false;
        return opensDoors ? OpenGrid : ShutGrid;
    }

    /// <summary>An agent presses less the deeper it is in a neighbour, so a crowd flows around instead of packing.</summary>
    private static Vector2 AvoidOthers(int index, Vector2 motion, float delta)
    {
        var (agent, position) = (Bodies[index], Bodies[index].Position);
        var push = Vector2.Zero;
        var neighbours = 0;
        foreach (var otherIndex in Crowd.Overlapping(agent.Bounds))
        {
            var other = Bodies[otherIndex];
            var away = position - other.Position;
            var room = agent.Radius + other.Radius;
            if (otherIndex == index || away.LengthSquared() >= room * room)
                continue;

            // Agents on one point part in directions that differ by their number.
            var distance = away.Length();
            var direction = away.LengthSquared() > 1e-6f ? away / distance : Maths.Direction(index * 137.5f);
            var share =
                agent.Priority == other.Priority ? 0.5f
                : agent.Priority > other.Priority ? 0.9f
                : 0.1f;
            var overlap = room - distance;
            push += direction * overlap * share;
            motion -= direction * MathF.Min(0f, Vector2.Dot(motion, direction)) * MathF.Min(3f * overlap / room, 1f);
            if (++neighbours == MostNeighbours)
                break;
        }

        foreach (var obstacle in Moving)
            push += obstacle.Center.DirectionTo(position) * MathF.Max(0f, agent.Radius - obstacle.DistanceTo(position));
        return motion + (push * Stiffness).Limited(1.5f * MathF.Max(Agents[index].Speed, 0f)) * delta;
    }

    private readonly record struct Body(Vector2 Position, float Radius, int Priority)
    {
        public Rect Bounds => Rect.Around(Position, new Vector2(2f * Radius));
    }
}
