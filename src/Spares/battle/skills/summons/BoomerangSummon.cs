namespace kwb;

/// <summary>Throws projectiles that come back at the skill's second speed.</summary>
public class BoomerangSummon : SkillShootingSummon
{
    public override ProjectileRecipe GetProjectileRecipe() =>
        base.GetProjectileRecipe() with
        {
            projectileSpeed2 = AtLevel(skillData?.listProjectilesFlightSpeed2),
        };
}
