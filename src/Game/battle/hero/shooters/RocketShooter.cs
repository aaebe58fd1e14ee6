/*
 * Sends one rocket per call towards the aim, whatever the number or spread asked for, and swaps in
 * the mega rocket's pool tag, damage and area when the running count comes due.
 */
namespace kwb;

/// <summary>Fires rockets; with the right rune, every so many is a mega rocket.</summary>
public class RocketShooter : Shooter
{
    /// <summary>The mega rocket's template.</summary>
    public Projectile? prefab_projectitle;

    private int counting;

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        var mega = Town.Bonus.RocketModify;
        // The increment stands last, so shots count only while there is a template and a positive
        // interval; at 3, the third and sixth are mega.
        if (prefab_projectitle is not null && mega.projectile_count > 0 && ++counting >= mega.projectile_count)
        {
            counting = 0;
            recipe.objectPoolTag = prefab_projectitle.Node.Name;
            recipe.damage *= mega.damage_multi;
            recipe.areaSize *= mega.area_multi;
        }
        Spawn(recipe, RandomizeDirection(pointDirection, inaccuracy));
    }

    protected override void OnFirstFrame()
    {
        if (prefab_projectitle is not null)
            ProjectileFactory.SharedInstance.AddProjectileToPool(prefab_projectitle, null, 5);
    }
}
