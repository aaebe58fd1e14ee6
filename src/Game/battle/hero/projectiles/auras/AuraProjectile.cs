namespace kwb;

/// <summary>A shot that stays where it is put and works through the <see cref="DamageBurn"/> on its node.</summary>
public abstract class AuraProjectile : Projectile
{
    protected DamageBurn _persistentHarm => field ??= Node.Require<DamageBurn>();

    /// <summary>The factor on the aura's slow.</summary>
    protected virtual float Slow => 1;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        Node.LocalScale = new Vector2(recipe.size);
        _persistentHarm.SetValue(ai_owner, recipe.damage, recipe.interval, recipe.idSkill, Slow);
    }
}
