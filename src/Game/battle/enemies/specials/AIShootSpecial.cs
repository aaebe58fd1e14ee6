namespace kwb.AISpecials;

/// <summary>Fires a pooled shot with the damage and lifetime that it has.</summary>
public sealed record AIShootSpecial(string projectileOPTag, float projectileSpeed) : AISpecial
{
    public override void Use(AIComponent enemy, Node target)
    {
        if (EnemyShootHelper.Take(projectileOPTag, enemy, enemy.specialPoint.Position) is not { } shot)
            return;
        shot.vector = projectileSpeed * shot.Position.DirectionTo(target.Position);
        EnemyShootHelper.Release(shot);
    }
}
