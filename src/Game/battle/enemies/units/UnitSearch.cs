namespace kwb;

/// <summary>The searches that the allied finders share. Lists are walked in order, which settles ties.</summary>
internal static class UnitSearch
{
    /// <summary>The nearest within the squared limit, which shrinks to its squared distance. A later one wins ties.</summary>
    public static T? Closest<T>(
        List<T> units,
        Func<T, bool> isActive,
        Vector2 from,
        ref float sqrLimit,
        Func<T, bool>? condition
    )
        where T : Component
    {
        T? closest = null;
        foreach (var unit in units)
        {
            var sqrDistance = unit.Position.SquaredDistanceTo(from);
            if (sqrDistance <= sqrLimit && isActive(unit) && condition?.Invoke(unit) != false)
                (closest, sqrLimit) = (unit, sqrDistance);
        }
        return closest;
    }

    public static T? First<T>(
        List<T> units,
        Func<T, bool> isActive,
        Vector2 from,
        float sqrLimit,
        Func<T, bool>? condition
    )
        where T : Component
    {
        foreach (var unit in units)
        {
            if (Matches(unit, isActive, from, sqrLimit, condition))
                return unit;
        }
        return null;
    }

    public static void ForEach<T>(
        List<T> units,
        Func<T, bool> isActive,
        Vector2 from,
        float sqrLimit,
        Func<T, bool>? condition,
        Action<T> action
    )
        where T : Component
    {
        // Over a copy: a crew that the action kills leaves the list.
        var snapshot = ListPool<T>.Get();
        snapshot.AddRange(units);
        foreach (var unit in snapshot)
        {
            if (Matches(unit, isActive, from, sqrLimit, condition))
                action(unit);
        }
        ListPool<T>.Return(snapshot);
    }

    private static bool Matches<T>(
        T unit,
        Func<T, bool> isActive,
        Vector2 from,
        float sqrLimit,
        Func<T, bool>? condition
    )
        where T : Component =>
        isActive(unit) && unit.Position.SquaredDistanceTo(from) <= sqrLimit && condition?.Invoke(unit) != false;

    // Nothing in the game calls what follows.

    /// <summary>The one with the smallest key; the first wins ties.</summary>
    public static T? Lowest<T>(
        List<T> units,
        Func<T, bool> isActive,
        Vector2 from,
        float sqrLimit,
        Func<T, float> keyOf,
        out float lowestKey
    )
        where T : Component
    {
        T? lowest = null;
        lowestKey = float.MaxValue;
        foreach (var unit in units)
        {
            if (Matches(unit, isActive, from, sqrLimit, null) && keyOf(unit) is var key && key < lowestKey)
                (lowest, lowestKey) = (unit, key);
        }
        return lowest;
    }
}
