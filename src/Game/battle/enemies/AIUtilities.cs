namespace kwb;

/// <summary>An enemy's targets and its contact attack, and the tag tests that tell the sides apart.</summary>
public static class AIUtilities
{
    private const float ContactPause = 1;

    /// <summary>An enemy's damage is spread over this many contact hits.</summary>
    private const float ContactHits = 10;

    /// <summary>The name of an enemy's pool and pictures; empty for an unknown id.</summary>
    public static string GetAIAssetName(int enemyId) => GameDataManager.enemy.Find(enemyId)?.asset ?? "";

    public static EnemyType TypeOf(EnemyKind kind) =>
        kind switch
        {
            Mob => EnemyType.Mob,
            Boss => EnemyType.Boss,
            _ => EnemyType.Elite,
        };

    public static bool IsEnemyGO(Node go) => go.Tag.Contains(GAME_TAGE.Enemy);

    public static bool IsAllyGO(Node go) => IsAllyCharacterGO(go) || go.Tag == GAME_TAGE.Pickup;

    public static bool IsAllyCharacterGO(Node go) => go.Tag is GAME_TAGE.Player or GAME_TAGE.Crew or GAME_TAGE.SideKick;

    public static void SpawnHitBlood(Node go) => ObjectPooler.SharedInstance.Spawn(EnemyEffects.HitBlood, go.Position);

    /// <summary>
    /// What it walks to, if that is in range; else the nearest ally. The main base wins from a little farther, and the
    /// hero wins ties.
    /// </summary>
    public static Node? FindClosestTargetForSkill(AIComponent unit, Vector2 point, float range)
    {
        var best = range * range;
        if (unit.targetMove is { isDead: false } goal && goal.Position.SquaredDistanceTo(point) <= best)
            return goal.Node;
        if (LevelManager.Current is null)
            return null;

        Component? target = CrewsFinder.Closest(point, ref best);
        var limit = best;
        if (BuildingFinder.ClosestBuilding(point, ref limit, EnemyUtils.IsNotWall) is { } building && limit < best)
            (target, best) = (building, limit);
        if (BuildingFinder.ClosestGate(point, ref limit) is { } gate && limit < best)
            (target, best) = (gate, limit);
        if (BuildingFinder.MainBaseWithin(point, best) is { } mainBase)
            (target, best) = (mainBase, mainBase.Position.SquaredDistanceTo(point));
        return (PlayerFinder.Within(point, best) ?? target)?.Node;
    }

    /// <summary>Every ally in range but walls and gates.</summary>
    public static List<Node> FindAreaTargetForSkil(Vector2 point, float range)
    {
        List<Node> targets = [];
        var (x, y) = (point.X, point.Y);
        CrewsFinder.ActionOnActiveCrews(x, y, range, Add);
        BuildingFinder.ActionOnActiveBuildings(x, y, range, EnemyUtils.IsNotWall, Add);
        SideKicksFinder.ActionOnActiveSideKicks(x, y, range, Add);
        BuildingFinder.ActionOnMainBase(x, y, range, (mainBase, _) => Add(mainBase));
        PlayerFinder.ActionOnActivePlayer(x, y, range, Add);
        return targets;

        void Add(Component ally) => targets.Add(ally.Node);
    }

    /// <summary>One contact attack. True if a hit was dealt.</summary>
    public static bool CollisionDamage(AIComponent unit, Health target)
    {
        if (unit.isStun)
            return false;
        if (unit.id == EnemyIds.Sapper)
        {
            unit.ForceUsingSkill(target.Node);
            return false;
        }
        unit.StopOnAttack(ContactPause);
        PlayCollisionAnim(unit, target.Node);
        if (unit.id == EnemyIds.Rager)
            EnemyMobSkills.CalmDown(unit);

        var damage = MathF.Max(unit.damageToPlayer / ContactHits, 1);
        target.Hurt(-damage, Color.Clear, true, unit);
        if (unit.targetBuilding is not null && damage > target.HP)
            LeaveBuilding(unit);
        return true;
    }

    public static void PlayCollisionAnim(AIComponent unit, Node target)
    {
        if (unit.animator.State == ANIM_FIELD.move)
            unit.PlayAnim(ANIM_FIELD.collision);
        else if (unit.animator.State == ANIM_FIELD.move2)
            unit.PlayAnim(ANIM_FIELD.collision2);
        unit.FaceVictim(target);
    }

    /// <summary>Whether the unit stands in the collider, or its unscaled picture overlaps the collider's bounds.</summary>
    public static bool OnCollision(AIComponent unit, Collider collider)
    {
        if (collider.ClosestPoint(unit.Position).SquaredDistanceTo(unit.Position) < 1e-10f)
            return true;
        var picture = unit.sprite.Bounds;
        return Rect.Around(picture.Center, picture.Size / Vector2.Abs(unit.Node.LocalScale)).Overlaps(collider.Bounds);
    }

    /// <summary>Lets go of the building that a skill sent it to, and walks on.</summary>
    public static void LeaveBuilding(AIComponent unit)
    {
        unit.targetBuilding = null;
        unit.ForceTargetMove = null;
        unit.agent?.IsStopped = false;
        unit.UpdatePace();
        unit.PlayAnim(ANIM_FIELD.move);
    }

    // Nothing in the game calls what follows.

    /// <summary>Calls back with (is a mob, is a boss), but not at all for an unknown id.</summary>
    public static void EnemyTypeChecking(int enemyId, Action<bool, bool> action)
    {
        if (GameDataManager.enemy.Find(enemyId) is { } kind)
            action(kind is Mob, kind is Boss);
    }

    public static bool CheckAnimExist(Animator animator, string state) => animator.Has(state);
}
