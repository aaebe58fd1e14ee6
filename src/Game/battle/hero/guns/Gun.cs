namespace kwb;

/// <summary>
/// The weapon of the hero, a crew or a side-kick. At night it fires by itself at the closest enemy in its owner's
/// range, through the shooters of the model that it has loaded.
/// </summary>
[HookOrder(10)]
public partial class Gun : Component
{
    public const string weapon_str = "WeaponProjectile_";

    /// <summary>How far from the hero a release shot looks for its target.</summary>
    private const float ReleaseRange = 19;

    public Signal OnShoot = new();

    /// <summary>Plays at each of the hero's shots.</summary>
    public Particles? shootparticle;

    /// <summary>Killing arrows go back into the magazine.</summary>
    public bool checkRestoreBows;

    /// <summary>From 1; a level past the end of the weapon's lists reads their last entries.</summary>
    public int weaponLevel = 1;
    public bool freezeGun;

    [Transient]
    public IAI ai_owner = null!;

    /// <summary>Null until a weapon is loaded.</summary>
    [Transient]
    public Weapon gunData = null!;

    public Node? gunObj;
    public Shooter[] shooters = [];
    public Animator[] gunAnimators = [];

    // The black-hole size rune: each enemy captured makes the next field larger, up to a limit.
    public bool checkBlackHole;
    public int blackHoleCount;
    public float blackHole_area_size_addition;
    public float blackHole_max_area_size_addition = 1;

    private StatsHolder? ownStats;

    public PlayerController player => Battlefield.Hero;

    /// <summary>The hero's, whoever carries the gun.</summary>
    public StatsHolder stats => ownStats ?? player.stats;

    /// <summary>The owner is not the hero.</summary>
    public bool isCrewAttach { get; private set; }
    public bool isShooting { get; private set; }

    /// <summary>The tag of the weapon's projectile pool.</summary>
    public string PoolTag { get; private set; } = "";

    public float shotCooldown => stats[StatType.FireRate].ModifyInverse(GetDataFireRate());

    /// <summary>Degrees.</summary>
    public float spread => AtLevel(gunData.spread);

    public int maxAmmo
    {
        get
        {
            if (gunData is null)
                return 1;
            var rounds =
                shotCooldown > 0 ? ai_owner.ModifyNumberOfProjectiles(AtLevel(gunData.numberOfProjectiles)) : 1;
            return Math.Max((int)stats[StatType.MaxAmmo].ModifyMultiplier(rounds), 1);
        }
    }

    public GunKind Kind => GunKind.Of(gunData);

    private int WeaponId => gunData?.id ?? 0;
    private bool FiresOnStop => shooters is [{ fireOnStop: true }, ..];

    /// <summary>The entry of one of the weapon's per-level lists.</summary>
    public T AtLevel<T>(List<T>? values)
        where T : struct => values.AtLevel(weaponLevel - 1);

    public float GetDataFireRate() => gunData?.fire_rate is { Count: > 0 } rates ? AtLevel(rates) : 1;

    public void LoadGun(Weapon gunToLoad, IAI owner)
    {
        (ai_owner, gunData) = (owner, gunToLoad);
        isCrewAttach = owner.GetAIType() != AI_TYPE.Player;
        PoolTag = weapon_str + gunToLoad.id;
        _shotTimer = AtLevel(gunData.fire_rate);
        SwapModel();
        GunUtility.AddObjectToPooler(this);
    }

    /// <summary>Does nothing before the map is placed.</summary>
    public void StartShooting()
    {
        if (MapInitializer.instance is not { Init: true })
            return;
        (_shotTimer, isShooting) = (0, true);
        (vectorKatana, checkShootBows, numberBow) = (Vector2.Zero, false, 0);
    }

    /// <summary>Lets the shooters fire their release shot. Only the hero's gun really stops.</summary>
    public void StopShooting()
    {
        if (!isCrewAttach)
            isShooting = false;
        if (gunData is null || Scene.IsUnloading || !player.IsAlive())
            return;

        var aim =
            (AIController.SharedInstance.GetClosestAI(player.Position, ReleaseRange)?.Position ?? Vector2.Zero)
            - Position;
        foreach (var shooter in shooters)
        {
            var recipe = GunUtility.GetProjectileRecipe(this);
            shooter.OnStopShoot(recipe, aim, recipe.numOfProjectiles, spread);
            if (shooter.fireOnStop)
                OnShoot.Invoke();
        }
        if (FiresOnStop)
            PlayShotSound();
        this.StartDelayMethod(FiresOnStop ? 0.2f : 0.25f, () => isCastSkill = false);
    }

    public void ReloadGun() => player.CurrentState?.Reload();

    /// <summary>Gives the hero's bow back the arrow that made a kill.</summary>
    public void RestoreBows()
    {
        if (!checkRestoreBows || !checkShootBows || isCrewAttach)
            return;
        checkShootBows = false;
        if (--numberBow >= 0)
            player.ammo.GainAmmo(1);
    }

    /// <summary>Only a gun that is heard reloading has states for it.</summary>
    public void SetAnimationTrigger(string trigger)
    {
        if (Kind.Reload is null)
            return;
        if (trigger == ANIM_FIELD.Reload)
            this.StartDelayMethod(GunUtility.GetReloadDuration(this) - 0.5f, SetOnAll);
        else
            SetOnAll();

        void SetOnAll() => Array.ForEach(gunAnimators, animator => animator.SetTrigger(trigger));
    }

    public void PlayShotSound() => AudioManager.Instance.PlaySoundAt(Kind.Sound, Position);

    private void SwapModel()
    {
        var replaced = gunObj is not null;
        gunObj?.Destroy();
        gunObj = LoadResourcesController
            .Instance.LoadGunModelById(WeaponId, GunUtility.isLoadExceleentAsset(this))
            ?.Copy(Node);
        gunAnimators = [.. gunObj?.GetAllInChildren<Animator>() ?? []];
        shooters = [.. gunObj?.GetAllInChildren<Shooter>() ?? []];
        foreach (var shooter in shooters)
            shooter.isPlayer = !isCrewAttach;
        if (replaced && !isCrewAttach)
            player.ammo.Reload();
    }
}
