namespace kwb;

/// <summary>Searches several kinds of ally at once.</summary>
public static class AIFinderHelper
{
    /// <summary>
    /// Offers the nearest damaged ally of each kind in turn; a later one is taken only if it is at least as near and
    /// weaker. With <paramref name="priority"/>, the first kind that has one settles it.
    /// </summary>
    public static void ActionOnClosestAndLowestHPDamagedAlly(
        ref List<AI_TYPE> kinds,
        float x,
        float y,
        float distance,
        bool priority,
        Func<IAI, bool> condition,
        Action<bool, Health> callback
    )
    {
        Health? weakest = null;
        var sqrLimit = distance * distance;
        foreach (var kind in kinds)
        {
            var reach = sqrLimit;
            var ally = ClosestOfKind(kind, new(x, y), ref reach, unit => condition(unit) && unit.GetHealth().isDamaged);
            if (ally?.GetHealth() is { } health && health.HP < (weakest?.HP ?? float.MaxValue))
                (weakest, sqrLimit) = (health, reach);
            if (priority && weakest is not null)
                break;
        }
        callback(weakest is not null, weakest!);
    }

    private static IAI? ClosestOfKind(AI_TYPE kind, Vector2 from, ref float sqrLimit, Func<IAI, bool> wanted) =>
        kind switch
        {
            AI_TYPE.Player => UnitSearch.Closest<PlayerController>(
                [Battlefield.Hero],
                wanted,
                from,
                ref sqrLimit,
                null
            ),
            AI_TYPE.MainBase => UnitSearch.Closest<BuildingBase>(
                [LevelManager.Current!.mainBuilding],
                wanted,
                from,
                ref sqrLimit,
                null
            ),
            AI_TYPE.Crew => CrewsFinder.Closest(from, ref sqrLimit, wanted),
            AI_TYPE.Tower or AI_TYPE.Dojo or AI_TYPE.Building_House => BuildingFinder.ClosestBuilding(
                from,
                ref sqrLimit,
                building => building.GetAIType() == kind && wanted(building)
            ),
            _ => null,
        };
}
