namespace kwb;

/// <summary>Fires rockets whose size its owner may change.</summary>
public class RPGSummon : SkillShootingSummon
{
    protected override int PoolSize => 50;

    public override ProjectileRecipe GetProjectileRecipe() =>
        base.GetProjectileRecipe() with
        {
            size = Owner.ModifyProjectileSize(AtLevel(skillData?.listBulletSize)),
        };
}
