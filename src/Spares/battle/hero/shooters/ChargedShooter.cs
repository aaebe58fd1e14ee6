/*
 * Shoot fires nothing itself: each call raises the charge by one, up to maxCharge, and updates the
 * visuals. OnStopShoot turns the charge into extra pierce, damage and size, fires through the base
 * shooter and resets the charge.
 */
namespace kwb;

/// <summary>Gathers a charge with every shot of its gun, and fires it all when the gun stops.</summary>
public class ChargedShooter : Shooter
{
    /// <summary>
    /// One below zero, so that the first shot brings the charge to 0, which adds nothing; with
    /// maxCharge 3, the fourth shot fills it.
    /// </summary>
    private const int Released = -1;

    /// <summary>Grows with the charge.</summary>
    public Node chargeUpSprite = null!;

    /// <summary>Shown at full charge.</summary>
    public Node maxChargeAnimationObj = null!;
    public int maxCharge = 3;

    private int _charge = Released;

    public override bool fireOnStop => true;

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    ) => SetCharge(Math.Min(_charge + 1, maxCharge));

    public override void OnStopShoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0
    )
    {
        // With maxCharge 3, charge 2 gives 2 more pierce, double damage and 1.5 times the size;
        // charge 3 gives 999, 2.5 and 1.75.
        recipe.piercing += _charge == maxCharge ? 999 : _charge;
        recipe.damage *= 1 + 0.5f * _charge;
        recipe.size *= 1 + 0.25f * _charge;
        base.Shoot(recipe, pointDirection, numProjectiles, spread, inaccuracy);
        SetCharge(Released);
    }

    private void SetCharge(int charge)
    {
        _charge = charge;
        chargeUpSprite.LocalScale = new Vector2(Maths.InverseLerp(0, maxCharge, charge));
        maxChargeAnimationObj.SetActive(charge == maxCharge);
    }
}
