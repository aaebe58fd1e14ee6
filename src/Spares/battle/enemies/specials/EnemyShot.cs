namespace kwb;

/// <summary>A turret that fires at the hero on a fixed period. Its shots are pooled under its skill's id.</summary>
public sealed class EnemyShot : Component
{
    private const int Pierces = 10;

    public EnemySkill thisSkill = null!;

    /// <summary>Seconds between shots; with 0 it fires once each time it is shown.</summary>
    public float shotCooldown;

    private bool _isShooting;
    private float _shotTimer;

    public void Init() => (_shotTimer, _isShooting) = (shotCooldown, false);

    protected override void OnEnable() => Init();

    protected override void OnFrame()
    {
        if (PauseController.isPaused)
            return;
        if (_shotTimer > 0)
        {
            _isShooting = false;
            _shotTimer -= Clock.Delta;
        }
        else if (!_isShooting)
        {
            _isShooting = true;
            _shotTimer += shotCooldown;
            Fire();
        }
    }

    private void Fire()
    {
        var recipe = new ProjectileRecipe
        {
            objectPoolTag = $"{thisSkill.id}",
            damage = thisSkill.damage,
            projectileSpeed = thisSkill.speed,
            size = thisSkill.size,
            piercing = thisSkill.piercing ? Pierces : 0,
            lifeTimeDuration = thisSkill.duration,
        };
        ProjectileFactory.SharedInstance.SpawnProjectile(recipe, Battlefield.Hero.Position - Position, Position);
    }
}
