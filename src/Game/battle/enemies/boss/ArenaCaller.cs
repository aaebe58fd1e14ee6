namespace kwb;

/// <summary>
/// Has its boss fight in a ring: as the hero comes near, a fence closes round them both, and from then on the boss goes for
/// him. The fence falls with the boss.
/// </summary>
public sealed class ArenaCaller : SlowUpdateMono
{
    /// <summary>A little more than the reach of the boss's skills, so that his first is for the hero.</summary>
    private const float Reach = 16;

    /// <summary>What a post does to those who run into it, as a share of the boss's damage.</summary>
    private const float PostDamage = 0.1f;

    private ArenaBoss? arena;

    /// <summary>The hero's limits outside the ring.</summary>
    private (Vector2 BottomLeft, Vector2 TopRight) outside;

    private AIComponent Unit => field ??= Node.Require<AIComponent>();

    public override void OnUpdateNightMode()
    {
        if (
            arena is null
            && Unit.CanBeHit
            && PlayerFinder.Within(Position, Reach * Reach) is { isBossSpawning: false } hero
        )
            Enclose(hero);
    }

    protected override void Disable()
    {
        if (arena is null || Scene.IsUnloading)
            return;
        arena.Node.Destroy();
        arena = null;
        var hero = Battlefield.Hero;
        (hero.limitBottomLeftRange, hero.limitTopRightRange) = outside;
    }

    private void Enclose(PlayerController hero)
    {
        outside = (hero.limitBottomLeftRange, hero.limitTopRightRange);
        var centre = Vector2.Lerp(Position, hero.Position, 0.5f);
        arena = Templates.Get(ArenaBoss.Template).Copy(centre).Require<ArenaBoss>();
        arena.UpdateFenceDamage(Unit.damageToPlayer * PostDamage);
        Unit.targetPlayer = true;
    }
}
