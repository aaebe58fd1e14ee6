namespace kwb;

/// <summary>The muzzle of a gun. The pattern follows from the gun's id.</summary>
public class WeaponShooter : Shooter
{
    /// <summary>The weapon's picture at rest.</summary>
    public Sprite? firstFrameSprite;
    public SpriteRenderer? sprite;

    /// <summary>The state that the next five-fold slash plays.</summary>
    public string animProjecttile = "yellow";

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        WindUp = 0;
        var aim = RandomizeDirection(pointDirection, inaccuracy);
        var weapon = gunData ?? Battlefield.Hero.gun.gunData;
        switch (weapon?.id)
        {
            case GunId.Shotgun:
                FlashMuzzle();
                Fan(recipe with { piercing = 1 }, aim, numProjectiles, spread);
                break;
            case GunId.LightSavior:
                AfterWindUp(
                    ANIM_FIELD.Atk,
                    () => Fan(recipe with { size = recipe.size * 2 }, aim, numProjectiles, spread)
                );
                break;
            case GunId.Machete or GunId.BloodThirster:
                AfterWindUp(
                    weapon.id == GunId.Machete ? ANIM_FIELD.Normal : ANIM_FIELD.Evo,
                    () => Spawn(recipe, aim)?.animator?.Play(ANIM_FIELD.Atk)
                );
                break;
            case GunId.LightConqueror:
                FivefoldSlash(recipe with { size = recipe.size * 2 }, aim, spread);
                break;
            case GunId.Crossbow:
                PlayAnim(ANIM_FIELD.Normal);
                Spawn(recipe, aim);
                break;
            case GunId.BlackHoleCannon or GunId.NightsVeil:
                AfterWindUp(ANIM_FIELD.Normal, () => FireSeed(recipe, aim));
                break;
            case GunId.Ultrabow:
                TwinArrows(recipe, aim);
                break;
            case GunId.FlameThrower:
                Run(Spray(recipe, aim, weapon, 5, Ease.OutCubic));
                break;
            case GunId.Veteran:
                Run(Spray(recipe, aim, weapon, 30, Ease.Linear));
                break;
            case GunId.Engineer:
                AfterWindUp(ANIM_FIELD.Normal, () => ThrowWrench(recipe, aim));
                break;
            default:
                Spawn(recipe, aim);
                break;
        }
        onShoot.Invoke();
    }

    public override void SetDefault()
    {
        if (firstFrameSprite is not null)
            sprite?.Sprite = firstFrameSprite;
    }

    private void AfterWindUp(string state, Action fire)
    {
        PlayAnim(state);
        FireAfter(0.2f, fire);
    }

    private void FireAfter(float seconds, Action fire)
    {
        WindUp = seconds;
        this.StartDelayMethod(seconds, fire);
    }

    private void Fan(in ProjectileRecipe recipe, Vector2 aim, int count, float spread, string? state = null)
    {
        for (var i = 0; i < count; i++)
        {
            var projectile = Spawn(recipe, aim.Rotated(spread / 2 - spread * i / Math.Max(count - 1, 1)));
            if (state is not null)
                projectile?.animator?.Play(state);
        }
    }

    private void FlashMuzzle()
    {
        if (Node.Parent?.Children is not [{ Children: [var flash, ..] }, ..])
            return;
        flash.Show();
        Alarm.After(0.168f, flash.Hide);
    }

    private void FivefoldSlash(ProjectileRecipe recipe, Vector2 aim, float spread)
    {
        if (Node.Parent?.Children is [var firstBlade, var secondBlade, ..])
        {
            firstBlade.Get<Animator>()?.Play(ANIM_FIELD.Atk);
            secondBlade.Get<Animator>()?.Play(ANIM_FIELD.Atk);
        }
        FireAfter(
            0.15f,
            () =>
            {
                Fan(recipe, aim, 5, spread, animProjecttile);
                animProjecttile = animProjecttile == "yellow" ? "purple" : "yellow";
            }
        );
    }

    /// <summary>The seed itself is harmless; the black hole that it opens keeps the recipe's numbers.</summary>
    private void FireSeed(in ProjectileRecipe recipe, Vector2 aim)
    {
        if (Spawn(recipe with { projectileSpeed = 15 }, aim) is not { } seed)
            return;
        (seed.damage, seed.size, seed.knockback, seed.piercing) = (0, 0.5f, 0, 0);
        seed.SetLifeTime(2);
    }

    private void TwinArrows(in ProjectileRecipe recipe, Vector2 aim)
    {
        PlayAnim(ANIM_FIELD.Evo);
        var side = aim.Normalized.Perpendicular * 0.1f;
        ProjectileFactory.SharedInstance.SpawnProjectile(recipe, aim, Position + side);
        ProjectileFactory.SharedInstance.SpawnProjectile(recipe, aim, Position - side);
    }

    /// <summary>A burst of growing puffs whose aim wanders by up to <paramref name="wander"/> degrees from one to the next.</summary>
    private IEnumerator<Wait> Spray(ProjectileRecipe recipe, Vector2 aim, Weapon weapon, int wander, Ease growth)
    {
        PlayAnim(ANIM_FIELD.Normal);
        for (var i = 0; i < weapon.numberOfProjectiles[0]; i++)
        {
            if (i > 0)
                yield return Wait.Seconds(weapon.fire_rate[0]);
            aim = aim.Rotated(Chance.Range(-wander, wander)).Normalized;
            if (Spawn(recipe, aim)?.Node is not { } puff)
                continue;
            var shape = new Vector2(1, Position.X >= 0 ? 1 : -1);
            puff.CancelTweens();
            puff.LocalScale = shape * 0.3f;
            puff.ScaleTo(shape * weapon.bulletSize[0], weapon.duration[0]).Eased(growth);
        }
    }

    private void ThrowWrench(in ProjectileRecipe recipe, Vector2 aim)
    {
        if (SideKicksFinder.TryGetSidekick(SideKickId.Engineer, out var engineer))
            Spawn(recipe with { bounce = (int)engineer.numberAffective2 + 2 }, aim);
    }

    // Nothing in the game calls what follows.

    /// <summary>Kicks the weapon up and lets it fall back.</summary>
    public void ShotGunAnim() => TiltTo(10).OnComplete(() => TiltTo(0));

    private Tween TiltTo(float degrees) =>
        Tween.To(this, () => modifyRotate, value => modifyRotate = value, degrees, 0.1f);
}
