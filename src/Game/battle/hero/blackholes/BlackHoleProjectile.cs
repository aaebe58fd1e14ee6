namespace kwb;

/// <summary>A seed that opens a black hole where its flight ends, unless its area is none.</summary>
public class BlackHoleProjectile : Projectile
{
    private ProjectileRecipe _projectileRecipe;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        _projectileRecipe = recipe;
    }

    /// <summary>A blow of what it has opened into, which counts as a hit of its own.</summary>
    public void Strike(AIComponent enemy, float damage)
    {
        HarmfulHelper.HurtAndCount(enemy, damage, ai_owner, _projectileRecipe.idSkill);
        ProjectileImpactEvents.SharedInstance.Report(this, enemy);
    }

    /// <summary>With the size rune, the field grows with what the last one caught.</summary>
    public void SpawnExplosive()
    {
        var gun = Battlefield.Hero.gun;
        var isEvolved = GunId.IsEvolved(gun.gunData.id);
        var tag = isEvolved ? BlackHoleTemplates.EvolvedField : BlackHoleTemplates.Field;
        var growth = MathF.Max(
            1,
            MathF.Min(1 + gun.blackHole_area_size_addition * gun.blackHoleCount, gun.blackHole_max_area_size_addition)
        );
        BlackHoleTemplates
            .Open<BlackHole>(tag, Position, _projectileRecipe.areaSize * growth, _projectileRecipe.lifeTimeDuration)
            ?.SetValue(_projectileRecipe, this, isEvolved, growth);
        gun.blackHoleCount = 0;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!Scene.IsUnloading && Battlefield.LivingHero is not null && _projectileRecipe.areaSize > 0)
            SpawnExplosive();
    }
}
