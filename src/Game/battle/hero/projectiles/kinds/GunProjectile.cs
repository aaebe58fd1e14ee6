namespace kwb;

/// <summary>A bullet that pops up to its size as it leaves the muzzle.</summary>
public class GunProjectile : Projectile
{
    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        GrowTo(recipe.size, 0.05f);
    }
}
