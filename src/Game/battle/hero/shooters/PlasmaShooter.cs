namespace kwb;

/// <summary>Sets beams in orbit. A beam hurts through a row of balls, as many as fit its length.</summary>
public class PlasmaShooter : RingShooter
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
        if (!ArmRing(recipe))
            return;
        var balls = recipe.size > 0 ? Maths.Floor(recipe.areaSize / (2 * recipe.size)) : 0;
        for (var beam = 0; beam < numProjectiles; beam++)
        {
            var place = NextPlace();
            for (var ball = 1; ball <= balls; ball++)
            {
                var orbital = TakeOrbital(recipe, place, recipe.areaSize * ball / balls);
                if (ball == balls)
                    orbital?.EnableVFX(recipe.areaSize);
                orbital?.Node.Show();
            }
            onShoot.Invoke();
        }
    }
}
