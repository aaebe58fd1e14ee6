namespace kwb;

/// <summary>A bolt that strikes the nearest enemy and leaps on to others.</summary>
public sealed class LightningAttackSummon : SkillAttackingSummon
{
    public Node firePoint = null!;
    public Particles particle = null!;

    /// <summary>The chance that a strike bursts instead, with this damage factor and radius.</summary>
    public float rateExplosionDischarge;
    public float damageMultipleExplosionDischarge = 5;
    public float radiusExplosionDischarge = 1;

    protected override bool HeedsReloadRate => false;

    protected override void Init()
    {
        base.Init();
        ThunderGenerator.SharedInstance.PoolLightning();
    }

    protected override bool Attack()
    {
        if (this.ClosestEnemy(Position) is not { } target)
            return false;
        particle.Play();
        ThunderGenerator.SharedInstance.GenerateLightning(
            firePoint,
            target,
            AttackSkillUtility.GetProjectileRecipe(this),
            ThunderEffects.Lightning,
            false,
            rateExplosionDischarge,
            damageMultipleExplosionDischarge,
            radiusExplosionDischarge
        );
        animAtkCallback?.Invoke();
        return true;
    }
}
