namespace kwb;

/// <summary>Decides where an enemy walks.</summary>
public static class EnemyUtils
{
    private const float SearchRadius = 13;

    /// <summary>A mob this near the hero goes for nothing else.</summary>
    private const float HeroLure = 8;

    /// <summary>Enemies that towers and crews never draw to themselves.</summary>
    public static readonly int[] draw_ignore = [];

    public static bool IsMovingEnemy(AIComponent unit) => unit.kind is not { stands_still: true };

    public static bool IsTargetPlayer(AIComponent unit) =>
        unit.kind is { hunts_hero: true } || GameController.instance is { targetPlayer: true };

    public static bool IsIgnoreAgent(AIComponent unit) => unit.kind is { never_stops: true };

    public static bool IsNotWall(BuildingBase building) => building.buildingType != BUILDING_TYPE.WALL;

    public static void UpdateMovenet(AIComponent unit)
    {
        if (!unit.is_moving_ai)
        {
            if (unit.enemySkills.ElementAtOrDefault(unit.rnd)?.id != EnemySkillIds.Reposition)
                unit.agent?.IsStopped = true;
            return;
        }
        unit.targetMove =
            unit.ForceTargetMove
            ?? (unit.targetPlayer ? Battlefield.LivingHero?.playerHealth : null)
            ?? FindMoveClosestTargetNewSystem(unit, SearchRadius);
        if (unit.targetMove is { } goal && BuildingFinder.GateBetween(unit.Position, goal.Position) is { } gate)
            unit.targetMove = gate.health;
        if (unit.IsActive && unit.targetMove is not null)
            unit.WalkOn();
    }

    /// <summary>
    /// Mobs go for anything near and elites for buildings. Bosses, and who finds nothing, go for the nearest gate, however far,
    /// or else for the main base.
    /// </summary>
    public static Health? FindMoveClosestTargetNewSystem(AIComponent unit, float radius)
    {
        var from = unit.Position;
        if (
            unit.enemyType == EnemyType.Mob
            && Battlefield.LivingHero is { } hero
            && hero.Position.SquaredDistanceTo(from) < HeroLure * HeroLure
        )
            return hero.playerHealth;
        // Or it would turn back and forth all night between the gate and a tower behind it.
        if (unit.targetMove?.ai_owner is BuildingGate { active: true })
            return unit.targetMove;

        var best = radius * radius;
        Health? target = null;
        if (unit.enemyType == EnemyType.Mob)
            target = CrewsFinder.Closest(from, ref best)?.health;
        if (unit.enemyType != EnemyType.Boss)
            target = BuildingFinder.ClosestBuilding(from, ref best, IsNotWall)?.GetHealth() ?? target;

        var sparesBase = unit.enemyType != EnemyType.Boss && GameDataManager.IsMeteorFall;
        return target
            ?? BuildingFinder.GetClosestGate(from)?.health
            ?? (sparesBase ? null : LevelManager.Current!.mainBuilding.GetHealth());
    }

    // Nothing in the game calls what follows.

    public static void UpdateMoveWithTarget(AIComponent unit) => UpdateMovenet(unit);
}
