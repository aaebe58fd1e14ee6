namespace kwb;

/// <summary>Whom a side-kick stands up to, where it goes and where it looks.</summary>
public static class SideKickUtils
{
    /// <summary>How far from the hero it goes towards an enemy; a little less than would make it turn back.</summary>
    private const float ChaseLeash = 2.7f;

    /// <summary>The squared distances from its place at which it sets off, and at which it has come there.</summary>
    private const float IdleSlack = 3,
        ArrivedSlack = 0.001f;

    public static void UpdateBehaviorInDaySideKick(SideKickController unit) => unit.prey = null;

    /// <summary>Healers and ghosts keep out of it.</summary>
    public static void UpdateBehaviorInNightSideKick(SideKickController unit) =>
        unit.prey = unit is { IsActive: true, gun.gunData: not null }
            ? AIController.SharedInstance.GetClosestAI(unit.Position, unit.moveRange)
            : null;

    /// <summary>
    /// The squared distance from its place that is near enough: any for one whose weapon reaches an enemy, and hardly any for
    /// one who goes for an enemy or has set off.
    /// </summary>
    public static float SlackOf(SideKickController unit, bool isOnItsWay)
    {
        if (unit.prey is not { CanBeHit: true } prey)
            return isOnItsWay ? ArrivedSlack : IdleSlack;
        return prey.Position.DistanceTo(unit.Position) <= unit.attackRange ? float.MaxValue : ArrivedSlack;
    }

    /// <summary>Its place beside the hero, or one on the side from which an enemy comes.</summary>
    public static Vector2 PostOf(SideKickController unit)
    {
        if (unit.prey is not { CanBeHit: true } prey)
            return unit.standPosition;
        var hero = Battlefield.Hero.Position;
        var way = hero.DirectionTo(prey.Position);
        // Two who go for the same enemy stand side by side.
        var aside = unit.offset - way * Vector2.Dot(unit.offset, way);
        return hero + ((prey.Position - hero).Limited(ChaseLeash) + aside).Limited(ChaseLeash);
    }

    /// <summary>Standing, it looks at an enemy that is near, or else at the hero.</summary>
    public static float GazeOf(SideKickController unit) =>
        (unit.prey is { CanBeHit: true } prey ? prey.Position : Battlefield.Hero.Position).X - unit.Position.X;

    public static void FacingSideKick(SideKickController unit, float directionX) => unit.figure.Face(directionX);
}
