namespace kwb;

/// <summary>A ray that strikes the nearest enemy and sweeps on away from the tower.</summary>
public sealed class DeathRayAttackSummon : SkillAttackingSummon
{
    public Node deathRayStartPoint = null!;

    /// <summary>The ray sweeps away from here.</summary>
    public Node deathRayCalculatePoint = null!;

    protected override bool HeedsReloadRate => false;

    protected override void Init()
    {
        base.Init();
        ThunderGenerator.SharedInstance.PoolDeathRayEffect();
    }

    protected override bool Attack()
    {
        if (this.ClosestEnemy(Position) is not { } target)
            return false;
        deathRayStartPoint.Show();
        ThunderGenerator.SharedInstance.GenerateAtDeathRay(
            target,
            AttackSkillUtility.GetProjectileRecipe(this),
            deathRayStartPoint.Position,
            deathRayCalculatePoint.Position
        );
        return true;
    }
}
