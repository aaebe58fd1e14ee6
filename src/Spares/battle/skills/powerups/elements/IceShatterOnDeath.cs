namespace kwb.PowerupSystem;

/// <summary>Killing a frozen enemy sets off a blast around the hero.</summary>
public sealed class IceShatterOnDeath : HeroEffect
{
    public Node shatterPrefab = null!;

    /// <summary>A share of the killed enemy's maximum hit points.</summary>
    public float shatterPercentDamage;

    protected override void OnFirstFrame()
    {
        Pool(shatterPrefab, 25);
        WhenHeroKills(OnKill);
    }

    private void OnKill(AIComponent enemy)
    {
        if (!FreezeSystem.SharedInstance.IsFrozen(enemy))
            return;
        var harm = Take(shatterPrefab, Position).Require<Harmful>();
        (harm.damageAmount, harm.ai_owner) = (MathF.Floor(enemy.enemyHealth.maxHP * shatterPercentDamage), Hero);
        harm.Node.Show();
    }
}
