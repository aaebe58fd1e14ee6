namespace kwb;

/// <summary>A melee weapon: each swing re-arms the one projectile that hangs under it.</summary>
public class RangeCombatShooter : WeaponShooter
{
    private const float SwingSeconds = 0.15f;

    public Projectile? rangeCombatProjectile;

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        var aim = RandomizeDirection(pointDirection, inaccuracy);
        PlayAnim(ANIM_FIELD.Atk);
        this.StartDelayMethod(SwingSeconds, () => Strike(recipe, aim));
        onShoot.Invoke();
    }

    private void Strike(in ProjectileRecipe recipe, Vector2 aim)
    {
        if (rangeCombatProjectile is not { } blow)
            return;
        // A blow that is still showing would spare the enemies it has already hit.
        blow.Node.Hide();
        blow.Arm(recipe);
        blow.SetUpPrivateData(recipe, aim, Position);
        blow.Node.Up = aim;
        blow.Node.Show();
    }
}
