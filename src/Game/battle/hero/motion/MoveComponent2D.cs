namespace kwb;

/// <summary>The velocity of a flying thing; <see cref="MoveSystem2D"/> moves it. An enemy's only records pushes.</summary>
public class MoveComponent2D : Component
{
    /// <summary>Seconds of knock-back per unit of force.</summary>
    private const float PushSeconds = 0.1f;

    /// <summary>Exponential, per second.</summary>
    public float drag;
    public bool rotateTowardsMove;
    public bool knockbackImmune;

    /// <summary>Scales the speed of the pushes that this unit receives.</summary>
    public float knockbackForce;

    /// <summary>The shared loop moves it.</summary>
    public bool manualMove = true;

    /// <summary>Join the shared loop while enabled; enemies never do.</summary>
    public bool register = true;

    /// <summary>The velocity before its last change.</summary>
    public Vector2 vectorLastFrame;
    public Vector2 vectorBeforeKnockback;
    public float timeKnockback;
    public float timeBefore;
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

    /// <summary>One physics step's worth of acceleration.</summary>
    public void AccelerateTowards(Vector2 goal, float acceleration) =>
        vector += Position.DirectionTo(goal) * acceleration * Clock.StepDelta;

    /// <summary>Turns the velocity away, unless a push is under way. True when the knock-back time grew.</summary>
    public bool Push(Vector2 direction, float speedFactor, float force)
    {
        if (timeKnockback <= 0)
        {
            vectorBeforeKnockback = direction * vector.Length() * speedFactor;
            vector = vectorBeforeKnockback * 2;
        }
        if (timeKnockback >= force * PushSeconds)
            return false;
        timeKnockback = timeBefore = force * PushSeconds;
        return true;
    }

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
}
