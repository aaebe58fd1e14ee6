namespace kwb;

/// <summary>One pull of a gun's trigger.</summary>
/// <param name="Spread">Degrees.</param>
public readonly record struct Volley(Weapon Gun, ProjectileRecipe Recipe, Vector2 Aim, int Count, float Spread);

/// <summary>The muzzle of a gun, and the patterns that a <see cref="GunKind"/> chooses from.</summary>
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
        gunData ??= Battlefield.Hero.gun.gunData;
        var kind = GunKind.Of(gunData);
        var aim = RandomizeDirection(pointDirection, inaccuracy);
        var volley = new Volley(gunData, recipe, aim, numProjectiles, spread);
        WindUp = kind.WindUp;
        if (WindUp > 0)
            this.StartDelayMethod(WindUp, () => kind.Fire(this, volley));
        else
            kind.Fire(this, volley);
        onShoot.Invoke();
    }

    public override void SetDefault()
    {
        if (firstFrameSprite is not null)
            sprite?.Sprite = firstFrameSprite;
    }

    public void Single(in Volley volley) => Spawn(volley.Recipe, volley.Aim);

    /// <param name="size">A factor.</param>
    public void Fan(in Volley volley, float size = 1, string? state = null)
    {
        var recipe = volley.Recipe with { size = volley.Recipe.size * size };
        for (var i = 0; i < volley.Count; i++)
        {
            var angle = volley.Spread / 2 - volley.Spread * i / Math.Max(volley.Count - 1, 1);
            var projectile = Spawn(recipe, volley.Aim.Rotated(angle));
            if (state is not null)
                projectile?.animator?.Play(state);
        }
    }

    public void FivefoldSlash(in Volley volley)
    {
        Fan(volley with { Count = 5 }, size: 2, animProjecttile);
        animProjecttile = animProjecttile == "yellow" ? "purple" : "yellow";
    }

    /// <summary>The seed itself is harmless; the black hole that it opens keeps the recipe's numbers.</summary>
    public void Seed(in Volley volley)
    {
        if (Spawn(volley.Recipe with { projectileSpeed = 15 }, volley.Aim) is not { } seed)
            return;
        (seed.damage, seed.size, seed.knockback, seed.piercing) = (0, 0.5f, 0, 0);
        seed.SetLifeTime(2);
    }

    public void TwinArrows(in Volley volley)
    {
        var side = volley.Aim.Normalized.Perpendicular * 0.1f;
        ProjectileFactory.SharedInstance.SpawnProjectile(volley.Recipe, volley.Aim, Position + side);
        ProjectileFactory.SharedInstance.SpawnProjectile(volley.Recipe, volley.Aim, Position - side);
    }

    /// <summary>A burst of growing puffs whose aim wanders by up to <paramref name="wander"/> degrees from one to the next.</summary>
    public void Spray(in Volley volley, int wander, Ease growth) => Run(SprayRoutine(volley, wander, growth));

    public void ThrowWrench(in Volley volley)
    {
        if (SideKicksFinder.TryGetSidekick(SideKickId.Engineer, out var engineer))
            Spawn(volley.Recipe with { bounce = (int)engineer.numberAffective2 + 2 }, volley.Aim);
    }

    private IEnumerator<Wait> SprayRoutine(Volley volley, int wander, Ease growth)
    {
        var (weapon, aim) = (volley.Gun, volley.Aim);
        for (var i = 0; i < weapon.numberOfProjectiles[0]; i++)
        {
            if (i > 0)
                yield return Wait.Seconds(weapon.fire_rate[0]);
            aim = aim.Rotated(Chance.Range(-wander, wander)).Normalized;
            if (Spawn(volley.Recipe, aim)?.Node is not { } puff)
                continue;
            var shape = new Vector2(1, Position.X >= 0 ? 1 : -1);
            puff.CancelTweens();
            puff.LocalScale = shape * 0.3f;
            puff.ScaleTo(shape * weapon.bulletSize[0], weapon.duration[0]).Eased(growth);
        }
    }

    // Nothing in the game calls what follows.

    /// <summary>Kicks the weapon up and lets it fall back.</summary>
    public void ShotGunAnim() => TiltTo(10).OnComplete(() => TiltTo(0));

    private Tween TiltTo(float degrees) =>
        Tween.To(this, () => modifyRotate, value => modifyRotate = value, degrees, 0.1f);
}
