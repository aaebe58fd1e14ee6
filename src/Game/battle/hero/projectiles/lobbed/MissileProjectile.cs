namespace kwb;

/// <summary>Swerves to one side on its way to a marked spot, and explodes there.</summary>
public class MissileProjectile : LobbedProjectile
{
    public void SpawnExplosive()
    {
        Town.Explode(explosionOPTag, Position, _explosionSize.X, damage, ai_owner, _projectileRecipe.StatisticsId);
        Node.Hide();
    }

    protected override void TakeOff(Vector2 direction)
    {
        var (start, target, ahead) = (Position, PickLanding(direction), direction.Normalized);
        var swerve = start + ahead * Chance.Range(0f, 3f) + ahead.Perpendicular * (Chance.Roll(0.5f) ? 1 : -1);
        var seconds = speed > 0 ? 3 / speed : 0;
        SpawnMissileTarget(target, 1.5f, seconds);
        Node.MoveAlong(PointAt, seconds, faceForward: true).Eased(Ease.Linear).OnComplete(SpawnExplosive);

        // A cubic Bézier curve whose two control points are one.
        Vector2 PointAt(float t) => MathF.Pow(1 - t, 3) * start + 3 * t * (1 - t) * swerve + t * t * t * target;
    }
}
