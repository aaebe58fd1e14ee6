namespace kwb;

/// <summary>
/// What every pooled shot carries. The factory sets it up from a recipe while it is hidden; it then flies, hits, uses
/// up its pierces and bounces, and hides itself. A kind that does more to whom it hits overrides
/// <see cref="OnTriggerEnemy"/>.
/// </summary>
public partial class Projectile : Component
{
    public Harmful? harm;
    public Knockback? kb;
    public MoveComponent2D? move;

    /// <summary>Its width follows the size.</summary>
    public Trail? trail;
    public TimeToLive? _timeToLive;
    public Animator? animator;
    public SpriteRenderer? objectImage;

    /// <summary>Hit radius per unit of scale.</summary>
    public float radiusTrigger = 0.5f;

    // No shot in the game has these three.

    /// <summary>Hit the closest enemy every step, instead of every enemy in range once.</summary>
    public bool isTriggerClosest;

    /// <summary>When above 0, only what lies within this many degrees of the up direction is hit or blocked.</summary>
    public float weaponAngle;

    /// <summary>Names of the enemy projectiles that this one destroys, if any.</summary>
    public List<string>? _blockEnemyProjectTile;

    /// <summary>The share of its speed left to the hero or a crew that this shot touches; 0 is no slow.</summary>
    public float percentSlow;

    /// <summary>Seconds that a crew stays slowed.</summary>
    public float slowTime;

    /// <summary>Raised when the flight ends; listeners added at run time are then dropped.</summary>
    public Signal onHide = new();

    // From the recipe.
    public IAI? ai_owner;
    public float speed;
    public int bounce;
    public int piercing;
    public int OnGameCurrentLevel;
    public bool thisIsBow;
    public bool isGadgetSkill;
    public Vector2 shooterPos;

    /// <summary>The point that the shooter aimed at, for kinds that land somewhere.</summary>
    public Vector2 targetenemy;

    // Set by the enemy that fires it.
    public EnemySkill? enemySkill;

    /// <summary>Blocking projectiles cannot destroy it.</summary>
    public bool BossProjectile;

    /// <summary>Orbiting weapons cannot destroy it.</summary>
    public bool ignoreSkillMC;

    /// <summary>A beam sword may destroy it.</summary>
    public bool isDestroyable = true;

    public bool firstPick;
    public bool isPlayerInRage;
    public ProjectileLimit? projectileLimit;

    private bool _generate_trail_burn;

    /// <summary>The trail's width at size 1.</summary>
    private float? trailWidth;

    /// <summary>Counts the flights, so that a hit which hides this shot ends its pass even if it is fired again at once.</summary>
    private int flight;

    /// <summary>Set by the enemy that fires it: it steers towards the hero.</summary>
    public bool followerPlayer
    {
        get;
        set
        {
            field = value;
            WantFrames(HasFrameWork);
        }
    }

    public int amountBounce { get; set; }
    public bool IsMultiBounce { get; private set; }

    /// <summary>True for the town's shots, false for enemy fire.</summary>
    public bool HitsEnemies => ai_owner?.IsHitEnemy() ?? false;

    /// <summary>A plain straight shot lives by its steps alone. Any other kind may have work of its own.</summary>
    private bool HasFrameWork =>
        followerPlayer || isCurve || _generate_trail_burn || arow is not null || GetType() != typeof(Projectile);

    public virtual float damage
    {
        get => harm?.damageAmount ?? 0;
        set => harm?.damageAmount = value;
    }

    public float knockback
    {
        set => kb?.knockbackForce = value;
    }

    public float size
    {
        set => SetSize(value);
    }

    public float explosionSize
    {
        set => SetExplosionSize(value);
    }

    /// <summary>The velocity. In multi-bounce mode every change uses up one bounce.</summary>
    public Vector2 vector
    {
        get => move?.vector ?? Vector2.Zero;
        set
        {
            move?.vector = value;
            if (IsMultiBounce && amountBounce > 0)
                amountBounce--;
        }
    }

    public void SetMultiBounce(int amount) => (amountBounce, IsMultiBounce) = (amount, true);

    /// <summary>Takes the numbers that every kind shares from a recipe.</summary>
    public void Arm(in ProjectileRecipe recipe, float damageMultiplier = 1)
    {
        SetSize(recipe.size);
        SetExplosionSize(recipe.areaSize);
        damage = MathF.Max(1, recipe.damage * damageMultiplier);
        knockback = recipe.knockback;
        bounce = recipe.bounce;
        piercing = recipe.piercing;
        SetLifeTime(recipe.lifeTimeDuration);
    }

    public virtual void SetSize(float size)
    {
        Node.LocalScale = new Vector2(size);
        trail?.Width = (trailWidth ??= trail.Width) * size;
    }

    public virtual void SetExplosionSize(float size) { }

    public virtual void SetLifeTime(float value) => _timeToLive?.SetLifeTime(value);

    /// <summary>The per-shot set-up, after the factory has applied the common numbers.</summary>
    /// <param name="direction">The shooter's raw aim: a curved shot lands at its tip.</param>
    public virtual void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        SetupAIOwner(recipe.ai_owner);
        OnGameCurrentLevel = recipe.OnGameCurrentLevel;
        harm?.IDForCalculateTotalDamage = recipe.idSkill;
        _generate_trail_burn = recipe is { thisIsBow: true, ai_owner: PlayerController { checkTrailBurnOnBow: true } };
        WantFrames(HasFrameWork);
        if (!isCurve)
            return;
        move?.Enabled = false;
        Launch(Position, Position + direction);
    }

    public void SetupAIOwner(IAI? ai)
    {
        ai_owner = ai;
        harm?.ai_owner = ai;
    }

    public void SetupReflectBullet(Action<ReflectBullet> action)
    {
        if (TryGet(out ReflectBullet? reflectBullet))
            action(reflectBullet);
    }

    public virtual void SetupRotate(bool rotate)
    {
        if (rotate)
            MoveSystem2D.Face(Node, vector);
    }

    /// <summary>One of the edge codes of <see cref="ProjectileLimit"/>.</summary>
    public virtual int DetectLimitMap() => projectileLimit?.DetectLimit() ?? ProjectileLimit.Inside;

    /// <summary>Tells a kind that returns to its summon which one fired it.</summary>
    public virtual void ApplySkillAttackSummon(SkillAttackingSummon summon) { }

    /// <summary>Swells it from nothing.</summary>
    protected Tween GrowTo(float size, float seconds)
    {
        Node.CancelTweens();
        Node.LocalScale = Vector2.Zero;
        return Node.ScaleTo(size, seconds);
    }

    protected override void OnEnable()
    {
        _triggedObjects.Clear();
        WantFrames(HasFrameWork);
        projectileLimit ??= Get<ProjectileLimit>();
    }

    protected override void OnDisable()
    {
        flight++;
        enemySkill = null;
        targetEnemy = null;
        volleyHits = null;
        burstHits = null;
        isDestroyable = true;
        followerPlayer = thisIsBow = canInteract = isMoving = false;
        trail?.Clear();
        onHide.Invoke();
        onHide.RemoveAll();
    }

    protected override void OnFrame()
    {
        if (followerPlayer)
            SteerTowardsHero();
        if (_generate_trail_burn && Clock.Delta > 0)
            ProjectileHelper.GenerateTrail(Position);
        if (isCurve && isMoving)
            FlyCurve();
        else
            ShowSprite(arow);
    }

    private void SteerTowardsHero()
    {
        // At his middle: what only makes for his feet can pass below them.
        var body = Battlefield.Hero.playerCollider.colliderBox2D.Bounds.Center;
        var heading = Vector2.Lerp(vector, body - Position, Maths.Clamp01(Clock.Delta)).Normalized;
        vector = heading * speed;
        Node.Rotation = heading.Angle;
    }
}
