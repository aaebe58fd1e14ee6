namespace kwb;

/// <summary>The hero's own bullets, sent out evenly in all directions.</summary>
public static class BulletRing
{
    public static void Fire(in ProjectileRecipe recipe, Vector2 centre, int count, float damageMultiplier)
    {
        var start = Chance.Direction;
        for (var i = 0; i < count; i++)
            ProjectileFactory.SharedInstance.SpawnProjectile(
                recipe,
                start.Rotated(360f * i / count),
                centre,
                damageMultiplier
            );
    }
}
