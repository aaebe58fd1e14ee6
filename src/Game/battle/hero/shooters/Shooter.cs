namespace kwb;

/// <summary>A muzzle: turns one recipe into the pattern of one shot. This base fires a single projectile or a fan.</summary>
public class Shooter : Component
{
    private const float NarrowestFan = 30;
    private const float IndicatorDistance = 1.5f;

    /// <summary>Raised once per shot.</summary>
    public Signal onShoot = new();
    public Animator? animator;

    /// <summary>The weapon picture, if it turns with the aim indicator.</summary>
    public Node? weaponR;

    /// <summary>Marks the way the hero is heading.</summary>
    public Node? IndicatorShot;

    /// <summary>Degrees of recoil on <see cref="weaponR"/>.</summary>
    public float modifyRotate;

    /// <summary>It belongs to the hero's gun.</summary>
    public bool isPlayer;

    /// <summary>The gun's current target, which curved shots follow.</summary>
    [Transient]
    public Node? targeter;

    /// <summary>The thrown projectile still out.</summary>
    [Transient]
    public Projectile? pineappleProjectile;

    private int countNumberShot;

    /// <summary>Seconds from the last call of <see cref="Shoot"/> to its shot, for a weapon that swings or winds up first.</summary>
    public float WindUp { get; protected set; }

    /// <summary>True when the shot leaves as the gun stops, not as it fires.</summary>
    public virtual bool fireOnStop => false;

    public SkillAttackingSummon? skillAttackingSummon => field ??= Node.Parent?.Get<SkillAttackingSummon>();
    public SkillEvoSummon? skillEvoSummon => field ??= Node.Parent?.Get<SkillEvoSummon>();

    /// <summary>The id of the skill or evolution whose summon this muzzle is on, or 0.</summary>
    protected int SummonSkillId => skillAttackingSummon?.skillData?.id ?? skillEvoSummon?.skillData?.id ?? 0;

    public static Vector2 RandomizeDirection(Vector2 direction, float degrees) =>
        degrees == 0 ? direction : direction.Rotated(Chance.Range(-degrees / 2, degrees / 2));

    /// <param name="pointDirection">From the muzzle to the target; curved shots use its length.</param>
    /// <param name="spread">Degrees.</param>
    /// <param name="inaccuracy">Degrees.</param>
    public virtual void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        var aim = RandomizeDirection(pointDirection, inaccuracy);
        if (numProjectiles < 2)
            ShootOne(recipe, aim);
        else
        {
            spread = MathF.Max(spread, NarrowestFan);
            for (var i = 0; i < numProjectiles; i++)
                Spawn(recipe, aim.Rotated(spread * i / numProjectiles - spread / 2));
        }
        onShoot.Invoke();
    }

    public virtual void OnStopShoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0
    ) { }

    /// <summary>Puts the weapon's look back to rest.</summary>
    public virtual void SetDefault() { }

    /// <summary>Fires the next of four diagonal sweeps across the muzzle.</summary>
    public void LogicLaserGold(ProjectileRecipe recipe)
    {
        var (fromLeft, fromTop) = (countNumberShot % 2 == 0, countNumberShot < 2);
        countNumberShot = (countNumberShot + 1) % 4;
        var reach = recipe.areaSize;
        var start = new Vector2(fromLeft ? -reach : reach, (reach <= 3 ? 1 : 2) * (fromTop ? 1 : -1));
        if (
            ProjectileFactory.SharedInstance.SpawnProjectile(recipe, -2 * start, Position + start, rotate: false)
            is not LaserGoldProjectile laser
        )
            return;
        (laser.minX, laser.maxX, laser.checkDirection) = (Position.X - reach, Position.X + reach, fromLeft);
        laser.SetAnimLaser(recipe.lifeTimeDuration);
    }

    /// <summary>Fires the next of the lasers that circle the muzzle, an eighth of a turn apart.</summary>
    public void LogicLaserEvo(ProjectileRecipe recipe)
    {
        var radius = recipe.areaSize * 1.1f;
        var start = Position + Vector2.UnitY.Rotated(countNumberShot * 45) * radius;
        if (++countNumberShot >= recipe.numOfProjectiles)
            countNumberShot = 0;
        if (
            ProjectileFactory.SharedInstance.SpawnProjectile(recipe, Vector2.Zero, start)
            is not LaserEvoProjectile laser
        )
            return;
        (laser.center, laser.rotationSpeed, laser.radius) = (Position, recipe.projectileSpeed, radius);
        laser.SetAnimLaser(recipe.lifeTimeDuration);
    }

    /// <summary>Throws up and to the right, whatever the aim. Only one such projectile is out at a time.</summary>
    public void PineappleShoot(ProjectileRecipe recipe)
    {
        pineappleProjectile?.Node.Hide();
        pineappleProjectile = Spawn(recipe, Maths.Direction(45));
    }

    protected Projectile? Spawn(in ProjectileRecipe recipe, Vector2 direction) =>
        ProjectileFactory.SharedInstance.SpawnProjectile(recipe, direction, Position);

    protected override void OnFrame()
    {
        if (isPlayer && IndicatorShot is not null)
            PointIndicator(IndicatorShot, Battlefield.Hero);
    }

    protected override void OnDisable()
    {
        pineappleProjectile?.Node.Hide();
        SetDefault();
    }

    private void ShootOne(in ProjectileRecipe recipe, Vector2 aim)
    {
        switch (SummonSkillId)
        {
            case SkillId.GoldLaser:
                for (
                    var i = skillAttackingSummon!.skillData.listNumberOfProjecttiles.AtLevel(recipe.OnGameCurrentLevel);
                    i > 0;
                    i--
                )
                    LogicLaserGold(recipe);
                break;
            case SkillId.EvolvedLaser:
                for (var i = skillEvoSummon!.skillData.numberOfProjectiles; i > 0; i--)
                    LogicLaserEvo(recipe);
                break;
            case SkillId.Pineapple or SkillId.EvolvedPineapple:
                PineappleShoot(recipe);
                break;
            case SkillId.Horseshoe:
                Spawn(recipe, aim)?.ApplySkillAttackSummon(skillAttackingSummon!);
                break;
            default:
                Spawn(recipe, aim)?.targetEnemy = targeter;
                break;
        }
    }

    private void PointIndicator(Node indicator, PlayerController hero)
    {
        var direction = hero.lastDirection.Normalized;
        indicator.Position = Node.Parent!.Position + direction * IndicatorDistance;
        indicator.Up = direction;
        if (hero.gun.gunData?.id is GunId.Revolver or GunId.DoubleUzi)
            indicator.SetActive(hero.IsMoving);
        if (weaponR is null)
            return;
        weaponR.Rotation = direction.Angle + modifyRotate * weaponR.LocalScale.X;
        weaponR.LocalScale = new Vector2(hero.Facing);
    }

    // Nothing in the game calls what follows.

    public void PlayAnim(string state) => animator?.Play(state);
}
