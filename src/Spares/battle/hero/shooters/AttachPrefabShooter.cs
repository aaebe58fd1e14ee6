/*
 * Spawns a single projectile, gives it the recipe's AI owner and makes it a child of this node;
 * count, spread and inaccuracy play no part.
 */
namespace kwb;

/// <summary>Fires one projectile that stays on the muzzle, such as an aura.</summary>
public class AttachPrefabShooter : Shooter
{
    public Signal<Projectile> onShootAttach = new();

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        if (Spawn(recipe, pointDirection) is not { } projectile)
            return;
        projectile.SetupAIOwner(recipe.ai_owner);
        projectile.Node.SetParent(Node);
        projectile.Node.LocalPosition = Vector2.Zero;
        // Raised last, so listeners receive a projectile that is already owned and in place.
        onShootAttach.Invoke(projectile);
    }
}
