namespace kwb;

/// <summary>Where a side-kick goes and looks on each slow tick.</summary>
public static class SideKickUtils
{
    /// <summary>The squared distance from its place that is near enough by day.</summary>
    private const float DaySlack = 3;

    /// <summary>The squared distance from the hero within which it would chase an enemy.</summary>
    private const float ChaseLeash = 1;

    public static void UpdateBehaviorInDaySideKick(SideKickController unit)
    {
        var isAway = unit.Position.SquaredDistanceTo(unit.standPosition) > DaySlack;
        if (isAway)
            unit.WalkTo(unit.standPosition);
        else
            unit.agent.IsStopped = true;
        // Beside the hero the next step stops it again, and it would walk on the spot.
        unit.PlayGait(isAway && unit.IsFollowing ? ANIM_FIELD.move : ANIM_FIELD.Idle);
        FacingSideKick(unit, unit.standPosition.X - unit.Position.X);
    }

    public static void UpdateBehaviorInNightSideKick(SideKickController unit)
    {
        var lookAt = Battlefield.Hero.Position;
        var fromHero = unit.Position.SquaredDistanceTo(lookAt);
        // The range is held against the squared distance, and the table's values are chosen for that.
        var isFighting =
            fromHero <= unit.moveRange
            && AIController.SharedInstance.GetClosestAI(unit.Position, unit.attackRange) is not null;
        var stands = isFighting || unit.agent.IsStopped;
        unit.PlayGait(stands ? ANIM_FIELD.Idle : ANIM_FIELD.move);
        if (!stands)
        {
            var prey =
                fromHero <= ChaseLeash ? AIController.SharedInstance.GetClosestAI(unit.Position, unit.moveRange) : null;
            unit.WalkTo(prey?.Position ?? unit.standPosition);
            lookAt = prey?.Position ?? lookAt;
        }
        FacingSideKick(unit, lookAt.X - unit.Position.X);
    }

    public static void FacingSideKick(SideKickController unit, float directionX) => unit.figure.Face(directionX);
}
