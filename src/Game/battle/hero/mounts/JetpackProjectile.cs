namespace kwb;

/// <summary>A missile that curves down on a random enemy nearby, whose place it marks.</summary>
public sealed class JetpackProjectile : Projectile
{
    /// <summary>The flight takes this many seconds, divided by the speed.</summary>
    private const float FlightLength = 3;

    public string missileTargetTag = "";

    private Node? currentMissileTarget;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        var heading = direction.Normalized;
        var target =
            AIController.SharedInstance.GetRandomAI(position, recipe.areaSize)?.Position
            ?? position + heading * recipe.areaSize;
        var bend = position + heading * Chance.Range(0, 3f) + heading.Perpendicular * (Chance.Roll(0.5f) ? 1 : -1);
        var seconds = FlightLength / recipe.projectileSpeed;
        move?.Enabled = false;
        Node.MoveAlong(t => Curve(position, bend, target, t), seconds, faceForward: true).OnComplete(Arrive);
        currentMissileTarget = ObjectPooler.SharedInstance.Spawn(missileTargetTag, target, new Vector2(1.5f));
        currentMissileTarget?.ScaleTo(0.75f, seconds);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Node.CancelTweens();
        currentMissileTarget?.CancelTweens();
        currentMissileTarget?.Hide();
        currentMissileTarget = null;
    }

    /// <summary>A cubic curve whose two inner points coincide.</summary>
    private static Vector2 Curve(Vector2 from, Vector2 bend, Vector2 to, float t)
    {
        var rest = 1 - t;
        return from * (rest * rest * rest) + bend * (3 * rest * t) + to * (t * t * t);
    }

    private void Arrive()
    {
        // The last stretch lies between two physics steps.
        OnStep();
        Fx.PlayAt(Position, Fx.Burst(Color.Hex(0xff9f2e), 1.6f));
        Node.Hide();
    }
}
