namespace kwb;

/// <summary>A shooter whose projectiles take their places around a ring, which it keeps from shot to shot.</summary>
public abstract class RingShooter : Shooter
{
    public Vector2 startDirection = Vector2.UnitY;
    public bool isClockwise;

    private int places;
    private int countShooted;

    protected bool IsAtRoundStart => countShooted % places == 0;

    /// <summary>Starts the ring anew when it has grown. False while it has no places.</summary>
    protected bool ArmRing(in ProjectileRecipe recipe)
    {
        if (recipe.numOfProjectiles > places)
            (places, countShooted) = (recipe.numOfProjectiles, 0);
        return places > 0;
    }

    /// <summary>The direction of the next place. Steps are whole degrees, so a ring of seven does not quite close.</summary>
    protected Vector2 NextPlace()
    {
        if (startDirection == Vector2.Zero)
            startDirection = Vector2.UnitY;
        return startDirection.Rotated(countShooted++ * (360 / places) % 360 * (isClockwise ? -1 : 1));
    }

    // Normalised, or the sum would drift towards zero or infinity over a long battle.
    protected void ShuffleStart() =>
        startDirection = (startDirection + startDirection.Rotated(Chance.Range(0, 360))).Normalized;

    /// <summary>Takes an orbiting weapon from the general pool and readies it, hidden, at a place on the ring.</summary>
    protected Orbital? TakeOrbital(in ProjectileRecipe recipe, Vector2 place, float radius)
    {
        if (
            recipe.objectPoolTag is null
            || ObjectPooler.SharedInstance.GetPooledObject(recipe.objectPoolTag) is not { } node
        )
            return null;
        node.CancelTweens();
        node.SetParent(Node);
        (node.LocalPosition, node.LocalScale) = (place, new Vector2(recipe.size));
        if (node.TryGet(out OrbitalWeapon? weapon))
        {
            weapon.SetRecipe(recipe);
            weapon.SetDamage(recipe.damage, recipe.StatisticsId);
        }
        node.Get<TimeToLive>()?.SetLifeTime(recipe.lifeTimeDuration + 0.1f);
        node.Get<Knockback>()?.knockbackForce = recipe.knockback;
        var orbital = node.Require<Orbital>();
        (orbital.rotationSpeed, orbital.radius) = (recipe.projectileSpeed * OrbitalWeapon.DegreesPerSpeed, radius);
        orbital.ManualOnEnable();
        return orbital;
    }
}
