namespace kwb;

/// <summary>An ally's side of a melee: twice a second, each enemy in reach that came for this ally strikes it.</summary>
public class AllyCollider : SlowUpdateMono
{
    public Health health = null!;

    /// <summary>The half-size of the square within which enemies can strike.</summary>
    public float collisionRange = 1;

    private readonly List<AIComponent> inReach = [];
    private int shields;

    public bool isInvincible => shields > 0;

    /// <summary>Raises a shield or takes one down. Several may overlap, and the last to go ends the protection.</summary>
    public virtual void SetInvincible(bool on) => shields += on ? 1 : -1;

    public override void OnUpdateNightMode()
    {
        AdditionOnUpdateNightMode();
        if (!IsApplyCollisionDamage())
            return;
        AIController.SharedInstance.ReAdjustAIsInArea(inReach, Position, collisionRange);
        foreach (var enemy in inReach)
        {
            if (!enemy.IsActive || enemy.targetMove != health)
                continue;
            if (!isInvincible)
            {
                if (AIUtilities.CollisionDamage(enemy, health))
                    OnContactHit(enemy);
            }
            else if (!enemy.isStun)
                // It strikes the shield in vain.
                AIUtilities.PlayCollisionAnim(enemy, Node);
        }
    }

    public virtual bool IsApplyCollisionDamage() => !health.isDead;

    public virtual void SpawnHitBlood() => AIUtilities.SpawnHitBlood(Node);

    public virtual void AdditionOnUpdateNightMode() { }

    protected virtual void OnContactHit(AIComponent enemy) => SpawnHitBlood();
}
