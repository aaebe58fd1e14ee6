namespace kwb;

/// <summary>Where a crew goes on each slow tick.</summary>
public static class CrewUtils
{
    /// <summary>The state of a crew that stands and fights with its gun.</summary>
    public const string Fighting = "A_ATKIDLE";

    /// <summary>Fights what is in reach, else goes after what is near the dojo, else goes home.</summary>
    public static void UpdateBehaviorInNightMod(CrewController crew)
    {
        var dojo = crew.dojoTower.Position;
        if (AIController.SharedInstance.GetClosestAI(crew.Position, crew.attackRange) is { } foe)
        {
            crew.agent.IsStopped = true;
            crew.PlayAnim(crew.gun.isCastSkillCRew ? Fighting : ANIM_FIELD.Idle);
            FacingCrew(crew, foe.Position.X - crew.Position.X);
        }
        else if (AIController.SharedInstance.GetClosestAI(dojo, crew.moveRange) is { } intruder)
            Walk(crew, intruder.Position);
        else
            UpdateBehaviorInDayMod(crew);
    }

    public static void UpdateBehaviorInDayMod(CrewController crew)
    {
        if (crew.Position.SquaredDistanceTo(crew.end_spawn_position) > 1)
        {
            Walk(crew, crew.end_spawn_position);
            return;
        }
        // It may be passing its stand on the way to an enemy that is gone.
        crew.agent.Destination = crew.end_spawn_position;
        crew.PlayAnim(ANIM_FIELD.Idle);
    }

    public static void FacingCrew(CrewController crew, float directionX) => crew.figure.Face(directionX);

    private static void Walk(CrewController crew, Vector2 destination)
    {
        crew.agent.IsStopped = false;
        crew.agent.Destination = destination;
        crew.PlayAnim(ANIM_FIELD.move);
        FacingCrew(crew, destination.X - crew.Position.X);
    }
}
