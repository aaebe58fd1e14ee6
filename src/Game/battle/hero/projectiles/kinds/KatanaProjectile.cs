namespace kwb;

/// <summary>A slash that heals the living hero with each of its hits.</summary>
public class KatanaProjectile : Projectile
{
    /// <summary>Share of the maximum hit points, on top of whatever healing bonus the hero has.</summary>
    private const float HealShare = 0.03f;

    public override void OnTriggerEnemy(AIComponent ai)
    {
        if (
            ai_owner?.GetAIType() == AI_TYPE.Player
            && Battlefield.Hero is { playerHealth: { isDead: false } health } hero
        )
            health.HealingHP((int)(health.maxHP * (hero.stats[StatType.HealingEffect].Modify(0) - 1 + HealShare)));
        base.OnTriggerEnemy(ai);
    }
}
