namespace kwb;

/// <summary>
/// The velocity of a flying thing, by which <see cref="MoveSystem2D"/> moves it. Enemies walk by their agents, and have
/// one for what pushes do to them.
/// </summary>
public class MoveComponent2D : Component
{
    /// <summary>Exponential, per second.</summary>
    public float drag;
    public bool rotateTowardsMove;
    public bool knockbackImmune;

    /// <summary>How far a push throws this unit: less than 1 for a heavy one.</summary>
    public float knockbackForce;

    /// <summary>The shared loop moves it.</summary>
    public bool manualMove = true;

    /// <summary>Join the shared loop while enabled; enemies never do.</summary>
    public bool register = true;

    /// <summary>The velocity before its last change.</summary>
    public Vector2 vectorLastFrame;
    public float timeReloadKnockBack;

    /// <summary>Share of the velocity that a slow removes.</summary>
    public float percentSlowDown;

    private Vector2 _vector;

    /// <summary>Units per second.</summary>
    [Transient]
    public Vector2 vector
    {
        get => _vector * (1 - percentSlowDown);
        set => (vectorLastFrame, _vector) = (_vector, value);
    }

    /// <summary>Its place in the shared loop's list.</summary>
    internal int? Slot { get; set; }

    protected override void OnCreate() => register &= Get<AIComponent>() is null;

    protected override void OnEnable()
    {
        percentSlowDown = 0;
        if (register)
            MoveSystem2D.Register(this);
    }

    protected override void OnDisable()
    {
        vector = Vector2.Zero;
        MoveSystem2D.UnRegister(this);
    }

    // Nothing in the game calls what follows.

    /// <summary>One physics step's worth of acceleration.</summary>
    public void AccelerateTowards(Vector2 goal, float acceleration) =>
        vector += Position.DirectionTo(goal) * acceleration * Clock.StepDelta;
}
