namespace kwb;

// Who is near a point. An area is the square of half-size r around it, which a bigger enemy touches sooner; a circle is for
// a reach that the player sees. Queries see the enemies where the last night frame filed them: whoever has died or hidden
// since is still found by GetClosest and GetRandom in an area, and by nothing else.
public sealed partial class AIController
{
    [Flags]
    internal enum Keep
    {
        All = 0,
        Living = 1,
        InCircle = 2,
    }

    /// <summary>False only if every query of this area would find nobody. Far cheaper than any of them.</summary>
    public bool MayHaveAIsInArea(Vector2 center, float r) => footprint.MayOverlap(new(center.X, center.Y, r));

    public AIComponent? GetClosestAI(Vector2 center, float r, Predicate<AIComponent>? condition = null)
    {
        var found = Find(center, r);
        if (condition is not null)
            RemoveUnless(condition, found.List);
        return Nearest(found, center);
    }

    public AIComponent? GetClosestEnemyInCircle(Vector2 center, float r) =>
        Nearest(Find(center, r, Keep.Living | Keep.InCircle), center, laterWins: false);

    public AIComponent? GetRandomAI(Vector2 center, float range) => AnyOf(Find(center, range));

    public AIComponent? GetRandomEnemyInCircle(Vector2 center, float r) =>
        AnyOf(Find(center, r, Keep.Living | Keep.InCircle));

    public void ActionOnEnemiesInArea(Vector2 center, float r, Action<AIComponent> action) =>
        ForEachLiving(Find(center, r), action);

    public void ActionOnEnemiesInCircle(Vector2 center, float r, Action<AIComponent> action) =>
        ForEachLiving(Find(center, r, Keep.InCircle), action);

    /// <summary>Refills the list with the living enemies in the area.</summary>
    public void ReAdjustAIsInArea(List<AIComponent> enemies, Vector2 center, float r) =>
        Fill(enemies, new Rectangle(center.X, center.Y, r), Keep.Living, null);

    public void GetAIsHealthInArea(List<Health> healths, Vector2 center, float r)
    {
        using var found = Find(center, r, Keep.Living);
        healths.Clear();
        foreach (var ai in found.List)
            healths.Add(ai.enemyHealth);
    }

    /// <summary>A new list of the nearest few, nearest first.</summary>
    public List<AIComponent> GetNumberEnemyClosest(Vector2 center, float r, int numberGet)
    {
        var nearest = new List<AIComponent>(numberGet + 1);
        using var found = Find(center, r);
        foreach (var ai in found.List)
        {
            var distance = ai.Position.SquaredDistanceTo(center);
            var place = nearest.Count;
            while (place > 0 && nearest[place - 1].Position.SquaredDistanceTo(center) > distance)
                place--;
            if (place == numberGet)
                continue;
            nearest.Insert(place, ai);
            if (nearest.Count > numberGet)
                nearest.RemoveAt(numberGet);
        }
        return nearest;
    }

    internal Found Find(Vector2 center, float r, Keep keep = Keep.All, Node? except = null)
    {
        var enemies = ListPool<AIComponent>.Get();
        Fill(enemies, new Rectangle(center.X, center.Y, r), keep, except);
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

    /// <summary>Apart from its caller, which would else make room for the condition even where there is none.</summary>
    private static void RemoveUnless(Predicate<AIComponent> condition, List<AIComponent> found) =>
        found.RemoveAll(ai => !condition(ai));

    private static AIComponent? Nearest(Found found, Vector2 center, bool laterWins = true) =>
        Lowest(found, center, static (ai, center) => ai.Position.SquaredDistanceTo(center), laterWins);

    internal static AIComponent? Lowest<TState, TKey>(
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
    private static void ForEachLiving(Found found, Action<AIComponent> action)
    {
        using var borrowed = found;
        foreach (var ai in found.List)
        {
            if (ai.CanBeHit)
                action(ai);
        }
    }

    /// <summary>A borrowed list of results. Each query has its own, so an action may start another query.</summary>
    internal readonly record struct Found(List<AIComponent> List) : IDisposable
    {
        public void Dispose() => ListPool<AIComponent>.Return(List);
    }
}
