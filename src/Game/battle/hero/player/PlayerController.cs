namespace kwb;

/// <summary>The hero: the one unit that the player steers. Its states decide when the gun fires.</summary>
public sealed partial class PlayerController : StateMachine, IAI
{
    public const float BaseAttackRange = 9;

    /// <summary>Compared with squared distances.</summary>
    private const float NearestTowerReach = 99;

    public Figure playerSprite = null!;
    public Animator playerAnimator = null!;
    public Health playerHealth = null!;
    public PlayerXP playerXP = null!;
    public PlayerWood playerWood = null!;
    public PlayerGold playerGold = null!;
    public PlayerCollider playerCollider = null!;
    public Gun gun = null!;
    public Ammo ammo = null!;
    public PlayerSlideBar ammoReloadBar = null!;
    public NavObstacle _navMeshObstacle = null!;

    /// <summary>The circle that collects pickups; its scale is the loot range.</summary>
    public Node pickupRange = null!;

    /// <summary>The field of vision, on which powers that act on all the hero sees are hung.</summary>
    public Node Vision = null!;

    /// <summary>A hint over his head, which nothing in the game shows.</summary>
    public Node tutorialBox = null!;

    /// <summary>Shown while a trader's or a town mod's buff lasts.</summary>
    public Node go_power_up = null!;

    /// <summary>Raised when the hero eats a heart.</summary>
    public Signal onPickup = new();

    /// <summary>Replaced by the loadout's holder when the battle is set up.</summary>
    public StatsHolder stats = new();

    // The arena that boss skills and bouncing shots keep to, and while its ring stands he, too.
    public Vector2 limitBottomLeftRange;
    public Vector2 limitTopRightRange;
    public Vector2 centerCircle;
    public bool isBossSpawning;

    // Equipment traits.
    public bool checkTrailBurnOnBow;
    public float single_damge_multi = 0.1f;
    public float single_interval = 0.1f;
    public bool bleedOnCrit;
    public bool item_tweakDamageOnEnemyMaxHP;
    public float item_damageUpEnemyOnMaxHP;
    public bool item_tweakDamageOnEnemyHP;
    public float item_maxDamageUpEnemyOnHP;

    /// <summary>The factors that gear puts on radiation damage; the latest counts.</summary>
    public readonly List<float> radiationBuffs = [];
    public float radiationBuffRange = 1;

    /// <summary>The factor on the passive skill in each slot.</summary>
    public float[] passiveUpRate = [1, 1, 1, 1, 1, 1];

    /// <summary>Made when the first chili pepper is picked up.</summary>
    public ChiliPepperSkill? chiliPepperSkill;

    public BoolToggle disableMove { get; } = new();
    public BoolToggle disableAction { get; } = new();
    public BoolToggle disableAnimation { get; } = new();

    /// <summary>The tracking id of the closest tower, or -1; kept only while a town bonus asks for it.</summary>
    public int towerIDNearest { get; private set; } = -1;
    public MapType stageType { get; private set; }

    /// <summary>The arena as a rectangle, if there is one.</summary>
    public Rect? Arena =>
        limitBottomLeftRange != Vector2.Zero || limitTopRightRange != Vector2.Zero
            ? Rect.Between(limitBottomLeftRange, limitTopRightRange)
            : null;

    public bool IsActiveNavMeshObstacle
    {
        set => _navMeshObstacle.Enabled = value;
    }

    public float radiationBuffDamage => radiationBuffs is [.., var latest] ? latest : 1;

    /// <summary>Grows with the waves cleared; the stat's flat layer does not.</summary>
    public int GetMaxHP() =>
        Maths.Floor(stats[StatType.MaxHP].ModifyMultiplier(GameController.instance.BonusHPEachWaveClear));

    /// <summary>Leaves a maximum that has not changed alone, since gear acts on every change of the health.</summary>
    public void RefreshMaxHP()
    {
        var maxHP = GetMaxHP();
        if (playerHealth.maxHP != maxHP)
            playerHealth.maxHP = maxHP;
    }

    public void Revive(bool showEffect, float percent_hp, bool is_night_mod)
    {
        Refill(percent_hp);
        playerHealth.onRevive.Invoke(is_night_mod);
        playerCollider.Rise();
        gun.StartShooting();
        ChangeState<IdleState>();
        playerAnimator.Restart(ANIM_FIELD.Idle);
        if (!showEffect)
            return;
        ObjectPooler.SharedInstance.Spawn(MapProps.RevivePool, Position + new Vector2(0, 1.2f), Vector2.One);
        Protect(GameController.instance.playerReviveChecking.GetImmortalTime(), invicibleVFX);
    }

    public void ReleaseDeathHold() => playerCollider.ReleaseDeathHold();

    public void OnStartDailyMod()
    {
        Refill(1);
        // Hit points alone would leave a fallen hero a spirit for good.
        if (playerCollider._deathAnimPlayed)
            Revive(showEffect: false, 1, is_night_mod: false);
        SideKickManager.Instance?.ReviveAllSidekick();
    }

    /// <summary>Heals by the whole part of the amount, and shows it.</summary>
    public void HealWithPopup(float amount, Vector2 popupPosition)
    {
        playerHealth.HealingHP((int)amount);
        DamagePopupFactory.ShowHealing(popupPosition, amount);
    }

    /// <summary>Listens to the animator.</summary>
    public void OnClipEvent(string name)
    {
        if (name == nameof(Gun.CastAnimAtak))
            gun.CastAnimAtak();
        else if (name == nameof(Gun.CastAnimAtakRun))
            gun.CastAnimAtakRun();
    }

    protected override void OnCreate()
    {
        playerHealth.ai_owner = this;
        ChangeState<IdleState>();
    }

    protected override void OnFirstFrame()
    {
        stageType = SelectedMap.Stage?.stageType ?? MapType.open;
        if (stageType == MapType.vertical)
            (limitBottomLeftRange, limitTopRightRange) = (new(-7, -18), new(7, 15));
        else if (stageType == MapType.square)
            (limitBottomLeftRange, limitTopRightRange, isBossSpawning) = (new(-16, -17.5f), new(16, 14.5f), true);
    }

    protected override void OnFrame()
    {
        Steer(_joystick.Direction);
        if (!PauseController.isPaused)
        {
            Move();
            Animate();
        }
        else if (playerHealth.isDead)
            EndMushroom();
        if (GameController.instance.battle_bonus_modifier.bonus_atk_tower_nearest > 0)
            FindNearestTower();
    }

    protected override void OnDisable() => CurrentState?.Exit();

    protected override void OnDestroy() => EndBuffs();

    private void Refill(float share)
    {
        playerHealth._maxHP = GetMaxHP();
        playerHealth.HP = playerHealth.maxHP * share;
        playerHealth.Announce();
    }

    private void FindNearestTower()
    {
        var reach = NearestTowerReach;
        towerIDNearest =
            BuildingFinder
                .ClosestBuilding(Position, ref reach, static building => building.buildingType == BUILDING_TYPE.TOWER)
                ?.trackingID
            ?? -1;
    }

    // Nothing in the game calls what follows.

    public bool IsShowTutorialBox
    {
        set => tutorialBox.SetActive(value);
    }
}
