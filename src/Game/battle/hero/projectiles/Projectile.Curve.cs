namespace kwb;

public partial class Projectile
{
    /// <summary>Fly an arc to the aim point instead of using the mover.</summary>
    public bool isCurve;

    /// <summary>Shown outside a curved flight and at its landing.</summary>
    public Sprite? arow;

    /// <summary>Shown during a curved flight.</summary>
    public Sprite? arowDef;

    /// <summary>The arc ignores <see cref="targetEnemy"/>.</summary>
    public bool isEnemy;

    /// <summary>The arc follows this node while it is shown.</summary>
    [Transient]
    public Node? targetEnemy;

    /// <summary>Set at the landing; it blocks further hits.</summary>
    [Transient]
    public bool canInteract;

    [Transient]
    public bool isMoving;

    public float parabolaHeight = 5;
    public Vector2 startPoint;
    public Vector2 endPoint;

    private float flightDuration;
    private float progress;

    public void Launch(Vector2 start, Vector2 end)
    {
        (startPoint, endPoint, Position) = (start, end, start);
        var distance = start.DistanceTo(end);
        flightDuration = distance > 0 ? distance / speed : 0;
        parabolaHeight = distance / 3;
        progress = 0;
        isMoving = true;
    }

    private void FlyCurve()
    {
        // A target that died goes back to its pool: the shot lands where it last stood.
        if (targetEnemy is { IsActive: false })
            targetEnemy = null;
        if (!isEnemy && targetEnemy is not null)
            endPoint = targetEnemy.Position;

        progress = flightDuration > 0 ? MathF.Min(progress + Clock.Delta / flightDuration, 1) : 1;
        Position = PointOnCurve(progress);
        if (progress >= 1)
        {
            Land();
            return;
        }
        var ahead = Position.DirectionTo(PointOnCurve(MathF.Min(progress + 0.01f, 1)));
        if (ahead != Vector2.Zero)
            Node.Rotation = ahead.Angle;
        ShowSprite(arowDef);
    }

    private Vector2 PointOnCurve(float t) => ProjectileHelper.Parabola(startPoint, endPoint, parabolaHeight, t);

    private void Land()
    {
        // The last stretch of a fast arc lies between two physics steps.
        var landing = flight;
        if (HitsEnemies)
            SearchEnemies();
        if (flight != landing)
            return;
        ShowSprite(arow);
        (canInteract, isMoving) = (true, false);
        Node.Hide();
    }

    private void ShowSprite(Sprite? sprite)
    {
        if (sprite is not null)
            objectImage?.Sprite = sprite;
    }
}
