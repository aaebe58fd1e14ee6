using System.Buffers;

namespace kwb;

/// <summary>Hurts the allies in a circle: whoever stands in it, and the buildings that it touches.</summary>
public static class EnemyHelper
{
    public const int MostVictims = 32;

    /// <summary>Calls the action on the node of each collider in the circle.</summary>
    public static void ProcessArea(Vector2 centre, float radius, int mask, int maxCount, Action<Node> action)
    {
        var hits = ArrayPool<Collider>.Shared.Rent(maxCount);
        var count = Physics.OverlapCircle(centre, radius, hits.AsSpan(0, maxCount), mask);
        for (var i = 0; i < count; i++)
            action(hits[i].Node);
        ArrayPool<Collider>.Shared.Return(hits, clearArray: true);
    }

    public static bool AnyAllyWithin(Vector2 centre, float radius)
    {
        Collider hit = null!;
        return Physics.OverlapCircle(centre, radius, new Span<Collider>(ref hit), Layers.Feet) > 0;
    }

    /// <summary>Deals an amount of damage as it is.</summary>
    public static void HurtAlliesOnArea(
        IAI? sender,
        Vector2 centre,
        float radius,
        float damage,
        int maxCount = MostVictims
    ) => Hurt(AIUtilities.IsAllyGO, sender, centre, radius, damage, maxCount);

    /// <summary>Deals a factor of the enemy's damage.</summary>
    public static void StrikeAlliesOnArea(AIComponent enemy, Vector2 centre, float radius, float factor) =>
        HurtAlliesOnArea(enemy, centre, radius, factor * enemy.damageToPlayer);

    /// <summary>The same in the air, where it meets bodies as a shot does.</summary>
    public static void StrikeBodiesOnArea(AIComponent enemy, Vector2 centre, float radius, float factor) =>
        Hurt(AIUtilities.IsAllyGO, enemy, centre, radius, factor * enemy.damageToPlayer, reaches: Layers.Player);

    /// <summary>One pulse of a fire on the ground.</summary>
    public static void BurnAlliesOnArea(IAI? sender, Vector2 centre, float radius, float damage, float interval) =>
        ProcessArea(
            centre,
            radius,
            Layers.Feet,
            MostVictims,
            go =>
            {
                if (AIUtilities.IsAllyGO(go))
                    go.Get<Health>()?.Burn(damage, interval, sender);
            }
        );

    public static void HurtAllyCharactersOnArea(AIComponent enemy, Vector2 centre, float radius, float factor) =>
        Hurt(AIUtilities.IsAllyCharacterGO, enemy, centre, radius, factor * enemy.damageToPlayer);

    public static void HurtBuilding(IAI? sender, Vector2 centre, float radius, float damage) =>
        Hurt(static go => go.Tag == GAME_TAGE.Pickup, sender, centre, radius, damage);

    public static void HurtPlayer(AIComponent enemy, Vector2 centre, float radius, float factor) =>
        PlayerFinder.Within(centre, radius * radius)?.playerHealth.TakeDamage(factor * enemy.damageToPlayer, enemy);

    /// <summary>A hit that is no contact, in the default colour.</summary>
    public static void TakeDamage(this Health victim, float damage, IAI? sender = null) =>
        victim.Hurt(-damage, Color.Clear, false, sender);

    private static void Hurt(
        Func<Node, bool> isVictim,
        IAI? sender,
        Vector2 centre,
        float radius,
        float damage,
        int maxCount = MostVictims,
        int reaches = Layers.Feet
    ) =>
        ProcessArea(
            centre,
            radius,
            reaches,
            maxCount,
            go =>
            {
                if (isVictim(go))
                    go.Get<Health>()?.TakeDamage(damage, sender);
            }
        );
}
