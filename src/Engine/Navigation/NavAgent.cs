namespace Duskmere.Engine;

/// <summary>
/// Walks its node to a destination, around obstacles and other agents; to the nearest point if it cannot be reached.
/// It keeps no position of its own, so whatever else moves the node sticks.
/// </summary>
public sealed class NavAgent : Component
{
    /// <summary>Seconds between two looks at the route.</summary>
    private const float ReplanInterval = 0.25f;

    /// <summary>Units a second.</summary>
    public float Speed = 3.5f;
    public float Acceleration = 30f;
    public float StoppingDistance;

    /// <summary>The room it keeps from other agents.</summary>
    public float Radius = 0.5f;
    public bool Avoids = true;
    public bool OpensDoors;

    /// <summary>Of two agents in each other's way, the one with the higher number gives way more.</summary>
    public int Priority = 50;

    private Vector2 waypoint;
    private float replanIn;

    /// <summary>Halts the walk but keeps the destination.</summary>
    [Transient]
    public bool IsStopped { get; set; }

    [Transient]
    public Vector2 Velocity { get; set; }

    [Transient]
    public Vector2 Destination
    {
        get;
        set
        {
            if (!HasDestination || field.SquaredDistanceTo(value) > 0.25f)
                replanIn = 0f;
            else if (waypoint == field)
                // On the last stretch it keeps up with whom it follows.
                waypoint = value;
            (field, HasDestination) = (value, true);
        }
    }

    public bool HasDestination { get; private set; }

    /// <summary>As the crow flies.</summary>
    public float RemainingDistance => HasDestination ? Position.DistanceTo(Destination) : 0f;

    /// <summary>False while disabled, or parked far from the walkable area; it then stands still.</summary>
    public bool IsOnMesh => IsRunning && Navigation.IsNearArea(Position);

    internal bool IsWalking => HasDestination && !IsStopped && RemainingDistance > StoppingDistance;

    protected override void OnEnable() => Navigation.Add(this);

    protected override void OnDisable()
    {
        Navigation.Remove(this);
        (HasDestination, IsStopped, Velocity) = (false, false, Vector2.Zero);
    }

    /// <summary>Returns this frame's own motion.</summary>
    internal Vector2 Steer(NavGrid grid, float delta)
    {
        var position = Position;
        if (!IsWalking)
            return Velocity = Vector2.Zero;

        replanIn -= delta;
        if (replanIn <= 0f || (waypoint != position && waypoint.SquaredDistanceTo(position) < 0.04f))
        {
            waypoint = grid.NextWaypoint(position, Destination);
            replanIn = ReplanInterval;
        }

        var wanted = ((waypoint - position) / delta).Limited(MathF.Max(Speed, 0f));
        Velocity = Velocity.MovedTowards(wanted, Acceleration * delta).Limited(wanted.Length());
        return Velocity * delta;
    }
}
