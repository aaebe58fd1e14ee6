namespace kwb;

// Queries see the enemies where the last night frame filed them; one that has died or hidden since is found unless it says
// "living". Areas are squares of half-size r, unless the name says "circle".
public sealed partial class AIController
{
    private const float HeroSearchRange = 19;

    [Flags]
    private enum Keep
    {
        All = 0,
        Living = 1,
        InCircle = 2,
    }

    public static Vector2 GetClosestAIPos(float x, float y, float range) =>
        SharedInstance?.GetClosestAI(x, y, range)?.Position ?? Vector2.Zero;

    public static Vector2 GetClosestAIPosBaseOnPlayerPos() =>
        SharedInstance?.Player is { } hero
            ? GetClosestAIPos(hero.Position.X, hero.Position.Y, HeroSearchRange)
            : Vector2.Zero;

    public AIComponent? GetClosestAI(float x, float y, float r) => Nearest(Find(x, y, r), x, y);

    public AIComponent? GetClosestAIExcept(float x, float y, float r, Node? exceptObject) =>
        Nearest(Find(x, y, r, except: exceptObject), x, y);

    public AIComponent? GetClosestEliteAIGameObject(float x, float y, float r)
    {
        var found = Find(x, y, r);
        found.List.RemoveAll(static ai => ai.enemyType != EnemyType.Elite);
        return Nearest(found, x, y);
    }

    public AIComponent? GetClosestEnemyInCircle(float x, float y, float r) =>
        Nearest(Find(x, y, r, Keep.Living | Keep.InCircle), x, y, laterWins: false);

    public void ActionOnClosestAI(float x, float y, float r, Action<bool, AIComponent> callback) =>
        Report(GetClosestAI(x, y, r), callback);

    public void GetLowestConditionAI(
        float x,
        float y,
        float r,
        Func<AIComponent, bool> condition,
        Func<AIComponent, float> key,
        out AIComponent? enemy
    )
    {
        var found = Find(x, y, r);
        found.List.RemoveAll(ai => !condition(ai));
        enemy = Lowest(found, key, static (ai, key) => key(ai), laterWins: true);
    }

    public void ActionOnLowestAI(
        float x,
        float y,
        float r,
        Func<AIComponent, float> key,
        Action<bool, AIComponent> callback
    ) => Report(Lowest(Find(x, y, r), key, static (ai, key) => key(ai), laterWins: true), callback);

    public void ActionOnHighestConditionAI(
        float x,
        float y,
        float r,
        Func<AIComponent, float> key,
        Action<bool, AIComponent> callback
    ) => Report(Lowest(Find(x, y, r), key, static (ai, key) => -key(ai), laterWins: false), callback);

    public void ActionOnHightestHP(float x, float y, Action<bool, AIComponent> callback, float r) =>
        ActionOnHightestHPExpert(x, y, null, callback, r);

    public void ActionOnHightestHPExpert(
        float x,
        float y,
        AIComponent? expert,
        Action<bool, AIComponent> callback,
        float r
    ) => Report(Healthiest(Find(x, y, r, Keep.Living, expert?.Node), laterWins: false), callback);

    /// <summary>Of two equally healthy enemies, the nearer.</summary>
    public void ActionOnHighestHPCircle(float x, float y, Action<bool, AIComponent> callback, float r) =>
        Report(
            Lowest(
                Find(x, y, r, Keep.Living | Keep.InCircle),
                new Vector2(x, y),
                static (ai, centre) => (-ai.enemyHealth.HP, ai.Position.SquaredDistanceTo(centre)),
                laterWins: false
            ),
            callback
        );

    public void ActionOnHighestHPCircleExpert(
        float x,
        float y,
        AIComponent? expert,
        Action<bool, AIComponent> callback,
        float r
    ) => Report(Healthiest(Find(x, y, r, Keep.Living | Keep.InCircle, expert?.Node), laterWins: true), callback);

    public void ActionOnEnemiesInCircle(float x, float y, float r, Action<AIComponent> action) =>
        ForEachLiving(Find(x, y, r, Keep.InCircle), action);

    public void ActionOnEnemiesInArea(float x, float y, float r, Action<AIComponent> action) =>
        ForEachLiving(Find(x, y, r), action);

    public void ActionOnEnemiesInArea(Rectangle area, Action<AIComponent> action) =>
        IsActionOnEnemiesInArea(area, action);

    /// <summary>True if the area held anyone, living or not.</summary>
    public bool IsActionOnEnemiesInArea(Rectangle area, Action<AIComponent> action) =>
        ForEachLiving(Find(area.x, area.y, area.radius), action);

    /// <summary>Refills the list with the living enemies in the area.</summary>
    public void ReAdjustAIsInArea(ref List<AIComponent> enemies, float x, float y, float r) =>
        Fill(enemies, new Rectangle(x, y, r), Keep.Living, null);

    public void ReAdjustAIsInArea(ref List<AIComponent> enemies, Rectangle area) =>
        Fill(enemies, area, Keep.Living, null);

    public List<Health> GetAIsHealthInArea(ref List<Health> healths, float x, float y, float r)
    {
        using var found = Find(x, y, r, Keep.Living);
        healths.Clear();
        foreach (var ai in found.List)
            healths.Add(ai.enemyHealth);
        return healths;
    }

    public AIComponent? GetRandomAI(float x, float y, float range) => AnyOf(Find(x, y, range));

    public AIComponent? GetRandomEnemyInCircle(float x, float y, float r) =>
        AnyOf(Find(x, y, r, Keep.Living | Keep.InCircle));

    public void ActionOnRandomAI(float x, float y, Action<AIComponent> action, float range)
    {
        if (GetRandomAI(x, y, range) is { } ai)
            action(ai);
    }

    /// <summary>A new list of the nearest few, nearest first.</summary>
    public List<AIComponent> GetNumberEnemyClosest(float x, float y, float r, int numberGet)
    {
        var (centre, nearest) = (new Vector2(x, y), new List<AIComponent>(numberGet + 1));
        using var found = Find(x, y, r);
        foreach (var ai in found.List)
        {
            var distance = ai.Position.SquaredDistanceTo(centre);
            var place = nearest.Count;
            while (place > 0 && nearest[place - 1].Position.SquaredDistanceTo(centre) > distance)
                place--;
            if (place == numberGet)
                continue;
            nearest.Insert(place, ai);
            if (nearest.Count > numberGet)
                nearest.RemoveAt(numberGet);
        }
        return nearest;
    }

    private Found Find(float x, float y, float r, Keep keep = Keep.All, Node? except = null)
    {
        var enemies = ListPool<AIComponent>.Get();
        Fill(enemies, new Rectangle(x, y, r), keep, except);
        return new Found(enemies);
    }

    private void Fill(List<AIComponent> enemies, Rectangle area, Keep keep, Node? except)
    {
        enemies.Clear();
        if (!footprint.MayOverlap(area))
            return;
        var ids = ListPool<int>.Get();
        AIquadTree.Query(ref ids, area);
        foreach (var id in ids)
        {
            var ai = AIPoints[id];
            var dropped =
                ai.Node == except
                || ((keep & Keep.Living) != 0 && !ai.CanBeHit)
                || ((keep & Keep.InCircle) != 0 && !IsInCircle(ai, area));
            if (!dropped)
                enemies.Add(ai);
        }
        ListPool<int>.Return(ids);
    }

    // The half-size is added to the squared radius, not to the radius: every weapon's reach is tuned to that.
    private static bool IsInCircle(AIComponent ai, Rectangle area) =>
        ai.Position.SquaredDistanceTo(new(area.x, area.y)) <= area.radius * area.radius + ai.size * 0.5f;

    private static AIComponent? Nearest(Found found, float x, float y, bool laterWins = true) =>
        Lowest(found, new Vector2(x, y), static (ai, centre) => ai.Position.SquaredDistanceTo(centre), laterWins);

    private static AIComponent? Healthiest(Found found, bool laterWins) =>
        Lowest(found, 0, static (ai, _) => -ai.enemyHealth.HP, laterWins);

    private static AIComponent? Lowest<TState, TKey>(
        Found found,
        TState state,
        Func<AIComponent, TState, TKey> keyOf,
        bool laterWins
    )
        where TKey : struct, IComparable<TKey>
    {
        using var borrowed = found;
        AIComponent? best = null;
        TKey bestKey = default;
        foreach (var ai in found.List)
        {
            var key = keyOf(ai, state);
            var order = best is null ? -1 : key.CompareTo(bestKey);
            if (order < 0 || (order == 0 && laterWins))
                (best, bestKey) = (ai, key);
        }
        return best;
    }

    private static AIComponent? AnyOf(Found found)
    {
        using var borrowed = found;
        return found.List.Count > 0 ? Chance.Pick(found.List) : null;
    }

    // Life is tested at each turn, because the action on one enemy may kill the next.
    private static bool ForEachLiving(Found found, Action<AIComponent> action)
    {
        using var borrowed = found;
        foreach (var ai in found.List)
        {
            if (ai.CanBeHit)
                action(ai);
        }
        return found.List.Count > 0;
    }

    private static void Report(AIComponent? ai, Action<bool, AIComponent> callback) => callback(ai is not null, ai!);

    /// <summary>A borrowed list of results. Each query has its own, so an action may start another query.</summary>
    private readonly record struct Found(List<AIComponent> List) : IDisposable
    {
        public void Dispose() => ListPool<AIComponent>.Return(List);
    }
}
