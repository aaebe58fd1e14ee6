namespace kwb;

/// <summary>Has its enemy stop and use a special whenever that is rested and an ally is near.</summary>
public sealed class SpecialUser : SlowUpdateMono
{
    public AISpecial special = null!;
    public float range;

    /// <summary>Seconds before the first use, and between two.</summary>
    public float cooldown;

    /// <summary>Seconds for which a use keeps the enemy from walking and from its skill.</summary>
    public float duration;

    /// <summary>Buildings and crews do not set it off.</summary>
    public bool heroOnly;

    private float rested;

    /// <summary>From the enemy to where its target stood at the last use.</summary>
    public Vector2 Aim { get; private set; }

    private AIComponent Unit => field ??= Node.Require<AIComponent>();

    public override void OnUpdateNightMode()
    {
        rested += SlowUpdateSystem.SlowUpdateTime;
        // A blow in melee does not hold a special back, or an enemy at a wall would never use it.
        if (rested < cooldown || !CanAct || FindTarget() is not { } target)
            return;
        (rested, Aim) = (0, Position.DirectionTo(target.Position));
        Unit.StopOnAttack(duration, force_stop: true);
        Unit.moveComponent!.vector = Vector2.Zero;
        special.Use(Unit, target);
        if (special is AISpecials.AIRunAtSpecial)
            Run(Dash());
    }

    protected override void Enable() => rested = 0;

    private bool CanAct => Unit is { CanBeHit: true, isStun: false, is_freeze: false, is_silent: false };

    private Node? FindTarget() =>
        heroOnly
            ? PlayerFinder.Within(Position, range * range)?.Node
            : AIUtilities.FindClosestTargetForSkill(Unit, Position, range);

    // Nothing else moves an enemy by its velocity.
    private IEnumerator<Wait> Dash()
    {
        for (var left = duration; left > 0 && CanAct; left -= Clock.Delta)
        {
            var ahead = Position + Unit.moveComponent!.vector * Clock.Delta;
            Position = BlockPlayerMovement.ShareInstance.GetStatablePosition(ahead);
            yield return Wait.Frame;
        }
    }
}
