/*
 * Fire stores the target, the start and the time, and zeroes the vector. Each frame then puts the
 * arrow on a parabola that ends at the target's present position, and hides it when the flight
 * time is up.
 */
namespace kwb;

/// <summary>Once fired, flies a parabola onto an enemy, wherever that goes.</summary>
public class ArrowProjectile : Projectile
{
    public float arcHeight = 2;

    private AIComponent? target;
    private Vector2 startPosition;
    private float startTime,
        flightSeconds;

    public static Vector2 GetParabolaPoint(Vector2 start, Vector2 end, float height, float t) =>
        ProjectileHelper.Parabola(start, end, height, t);

    public void Fire(AIComponent enemy, Vector2 startPos)
    {
        (target, startPosition, startTime, vector) = (enemy, startPos, Clock.Time, Vector2.Zero);
        // A flight lasts at least one second: at speed 10, 5 units take 1 and 30 units take 3.
        flightSeconds = MathF.Max(1, startPos.DistanceTo(enemy.Position) / speed);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        target = null;
    }

    protected override void OnFrame()
    {
        if (!target.IsAlive())
            return;
        var t = Maths.Clamp01((Clock.Time - startTime) / flightSeconds);
        var point = GetParabolaPoint(startPosition, target.Position, arcHeight, t);
        // Without a step there is no direction to turn to, so the old rotation stays.
        if (point != Position)
            Node.Rotation = (point - Position).Angle;
        Position = point;
        if (t >= 1)
            Node.Hide();
    }
}
