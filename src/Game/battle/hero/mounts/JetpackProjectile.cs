namespace kwb;

/// <summary>
/// A missile that curves down on a random enemy nearby, whose place it marks, and hurts what it touches.
/// </summary>
public sealed class JetpackProjectile : LobbedProjectile
{
    /// <summary>The flight takes this many seconds, divided by the speed.</summary>
    private const float FlightLength = 3;

    public override float damage
    {
        get => harm!.damageAmount;
        set => harm!.damageAmount = value;
    }

    protected override void TakeOff(Vector2 direction)
    {
        var (start, heading, reach) = (Position, direction.Normalized, _projectileRecipe.areaSize);
        var target = AIController.SharedInstance.GetRandomAI(start, reach)?.Position ?? start + heading * reach;
        var bend = start + heading * Chance.Range(0, 3f) + heading.Perpendicular * (Chance.Roll(0.5f) ? 1 : -1);
        var seconds = FlightLength / speed;
        move?.Enabled = false;
        Node.MoveAlong(t => Splines.Bezier(start, bend, bend, target, t), seconds, faceForward: true)
            .OnComplete(Arrive);
        SpawnMissileTarget(target, 1.5f, seconds);
    }

    private void Arrive()
    {
        // The last stretch lies between two physics steps.
        OnStep();
        Fx.PlayAt(Position, Fx.Burst(Color.Hex(0xff9f2e), 1.6f));
        Node.Hide();
    }
}
