namespace Duskmere.Testing;

/// <summary>Walks the hero with the four keys or the stick, round buildings, walls and ponds.</summary>
public sealed class Legs(DrivenGame game)
{
    /// <summary>Cells looked at before the search makes do with the nearest one.</summary>
    private const int SearchLimit = 4000;
    private const float Clearance = PlayerController.BodyRadius + 0.15f;
    private const float PadBerth = 0.2f;

    /// <summary>How far off a gate's middle the hero may aim.</summary>
    private const float GateReach = 1.6f;

    /// <summary>Seconds of getting nowhere, and then of backing off. A gate that has shut on him opens only to a new approach.</summary>
    private const float SnagTime = 1.5f,
        BackOffTime = 0.4f;

    /// <summary>The eight ways that the keys can point.</summary>
    public static readonly Vector2[] Ways =
    [
        new(1, 0),
        new(1, 1),
        new(0, 1),
        new(-1, 1),
        new(-1, 0),
        new(-1, -1),
        new(0, -1),
        new(1, -1),
    ];

    private readonly Dictionary<Vector2, bool> openCells = [];
    private float surveyedAt;
    private Vector2 lastSpot;
    private float lastAskedAt,
        snaggedAt,
        backOffUntil;

    private static Vector2 Hero => GameController.instance.hero.Position;

    /// <summary>Whether the hero fits there. A gate opens for him at its middle, and he keeps well off jump pads.</summary>
    public static bool IsOpen(Vector2 point) =>
        BlockPlayerMovement.ShareInstance.GetStatablePosition(point) == point
        && !Physics.OverlapCircle(point, Clearance, ~Layers.Enemy).Exists(body => Blocks(body, point))
        && !Physics
            .OverlapCircle(point, Clearance + PadBerth, Layers.Ground)
            .Exists(body => body.Get<EHJumpingPad>() is not null);

    /// <summary>Holds the keys of one of the <see cref="Ways"/> until the next turn.</summary>
    public void Go(Vector2 way) =>
        Input.Feed(
            game.HasOnlyGamepad
                ? Input.Latest with
                {
                    Stick = way,
                }
                : Input.Latest with
                {
                    Keys = KeyOf(way.X, Key.A, Key.D) | KeyOf(way.Y, Key.S, Key.W),
                }
        );

    public void Stop() => Go(Vector2.Zero);

    /// <summary>Takes a step towards a point. False on having arrived.</summary>
    public bool WalkTo(Vector2 goal, float within = 0.6f)
    {
        if (Hero.DistanceTo(goal) <= within)
            return false;
        Go(WayTo(goal));
        return true;
    }

    /// <param name="goal">Where to go.</param>
    /// <param name="reach">How near is near enough, even with a wall in between.</param>
    public Vector2 WayTo(Vector2 goal, float reach = 1)
    {
        var towards = (Hero.DistanceTo(goal) < 2 ? goal : NextCell(goal, reach)) - Hero;
        if (IsBackingOff())
            towards = -towards;
        return Ways.MaxBy(way => Vector2.Dot(way.Normalized, towards));
    }

    private bool IsBackingOff()
    {
        if (Hero.DistanceTo(lastSpot) > 1 || Clock.Time - lastAskedAt > 2 * Bot.ReactionTime)
            (lastSpot, snaggedAt) = (Hero, Clock.Time);
        else if (Clock.Time - snaggedAt > SnagTime)
            (snaggedAt, backOffUntil) = (Clock.Time, Clock.Time + BackOffTime);
        lastAskedAt = Clock.Time;
        return Clock.Time < backOffUntil;
    }

    private static bool Blocks(Collider body, Vector2 point) =>
        !body.IsTrigger
        && !body.Node.IsWithin(GameController.instance.player)
        && (body.Node.GetInParents<BuildingGate>() is not { } gate || MathF.Abs(gate.Position.X - point.X) > GateReach);

    private static Key KeyOf(float axis, Key less, Key more) =>
        axis switch
        {
            < 0 => less,
            > 0 => more,
            _ => Key.None,
        };

    /// <summary>A* over whole units: the cell two steps along the shortest way.</summary>
    private Vector2 NextCell(Vector2 goal, float reach)
    {
        if (Clock.RealTime - surveyedAt > 1)
        {
            openCells.Clear();
            surveyedAt = Clock.RealTime;
        }
        var start = Vector2.Round(Hero);
        var nearest = start;
        var reached = new Dictionary<Vector2, (Vector2 From, float Cost)> { [start] = (start, 0) };
        var frontier = new PriorityQueue<Vector2, float>([(start, 0f)]);
        while (
            nearest.DistanceTo(goal) > reach && reached.Count < SearchLimit && frontier.TryDequeue(out var cell, out _)
        )
        {
            if (cell.DistanceTo(goal) < nearest.DistanceTo(goal))
                nearest = cell;
            foreach (var way in Ways)
            {
                var next = cell + way;
                float cost = reached[cell].Cost + way.Length();
                if ((reached.TryGetValue(next, out var known) && known.Cost <= cost) || !IsOpenCell(next))
                    continue;
                reached[next] = (cell, cost);
                frontier.Enqueue(next, cost + next.DistanceTo(goal));
            }
        }
        while (reached[reached[nearest].From].From != start)
            nearest = reached[nearest].From;
        return nearest;
    }

    private bool IsOpenCell(Vector2 cell) =>
        openCells.TryGetValue(cell, out bool isOpen) ? isOpen : openCells[cell] = IsOpen(cell);
}
