namespace kwb;

/// <summary>Fires a whole ring at once, turned anew for every shot.</summary>
public class OverideProjectileShooter : RingShooter
{
    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        if (numProjectiles < 2 || !ArmRing(recipe))
            return;
        ShuffleStart();
        for (var i = 0; i < numProjectiles; i++)
            Spawn(recipe, NextPlace());
    }
}
