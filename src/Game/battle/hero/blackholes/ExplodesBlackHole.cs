/*
 * SetValue stores the blow after the node is opened, and hiding the node delivers it through the
 * seed, so the hits count as the seed's.
 */
namespace kwb;

/// <summary>A collapsing black hole: one heavy blow on the enemies around it, as it vanishes.</summary>
public class ExplodesBlackHole : Component
{
    private const float DamageFactor = 7;

    private ProjectileRecipe projectile_recive;
    private BlackHoleProjectile seed = null!;
    private float damage;

    /// <summary>
    /// Damage 10 with multiplier 1.5 gives 15 * 7 = 105; the floor of 1 comes before the factor, so
    /// the least blow is 7.
    /// </summary>
    public void SetValue(ProjectileRecipe recipe, BlackHoleProjectile seed) =>
        (projectile_recive, this.seed, damage) = (
            recipe,
            seed,
            MathF.Max(1, recipe.damage * recipe.damageMultiplier) * DamageFactor
        );

    protected override void OnDisable()
    {
        // Damage stays 0 until SetValue has run, so hiding an unused copy strikes nobody.
        if (damage <= 0 || Scene.IsUnloading)
            return;
        ObjectPooler.SharedInstance.Spawn(BlackHoleTemplates.Flash, Position, Node.LocalScale);
        AIController.SharedInstance.ActionOnEnemiesInArea(
            Position,
            projectile_recive.areaSize,
            enemy => seed.Strike(enemy, damage)
        );
    }
}
