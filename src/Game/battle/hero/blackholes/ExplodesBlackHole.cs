namespace kwb;

/// <summary>A collapsing black hole: one heavy blow on the enemies around it, as it vanishes.</summary>
public class ExplodesBlackHole : Component
{
    private const float DamageFactor = 7;

    private ProjectileRecipe projectile_recive;
    private int IDForCalculateTotalDamage;
    private float damage;

    public void SetValue(ProjectileRecipe recipe, int idSkill) =>
        (projectile_recive, IDForCalculateTotalDamage, damage) = (
            recipe,
            idSkill,
            MathF.Max(1, recipe.damage * recipe.damageMultiplier) * DamageFactor
        );

    protected override void OnDisable()
    {
        if (damage <= 0 || Scene.IsUnloading)
            return;
        ObjectPooler.SharedInstance.Spawn(BlackHoleTemplates.Flash, Position, Node.LocalScale);
        AIController.SharedInstance.ActionOnEnemiesInArea(
            Position,
            projectile_recive.areaSize,
            enemy => HarmfulHelper.HurtAndCount(enemy, damage, projectile_recive.ai_owner, IDForCalculateTotalDamage)
        );
    }
}
