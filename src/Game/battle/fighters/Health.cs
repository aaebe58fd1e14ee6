namespace kwb;

/// <summary>The hit points of a unit. All damage in the game goes through <see cref="Hurt"/>.</summary>
public sealed partial class Health : Component
{
    /// <summary>Posted on every hit with a list to which observers append value modifiers.</summary>
    public const string TweakDamageEvent = "Health.TweakDamageEvent";

    public IAI ai_owner = null!;
    public DamagePopupSpawner? _damagePopupSpawner;
    public float _maxHP;
    public float _hp = 1;
    public bool forBuilding = true;
    public SoundName? hurtSound;
    public SoundName? deadSound;

    /// <summary>When its next burn from the ground is due, on the game's clock.</summary>
    public float timeBurnInterval;

    /// <summary>Extra lives.</summary>
    public int numberRevive;

    /// <summary>The number of coming hits that are blocked whole.</summary>
    public int shieldBlockDame;

    /// <summary>The next enable changes nothing: for a skill that hides its unit for a moment.</summary>
    public bool checkLoadHp;

    /// <summary>The next enable keeps the hit points instead of refilling them.</summary>
    public bool reloadHP;

    [Transient]
    public BoolToggle isInvincible = new(false);

    public Signal<float> onHealthChange = new();
    public Signal<float> onMaxHealthChange = new();

    /// <summary>The final, negative change of a hit.</summary>
    public Signal<float> onHurt = new();
    public Signal<float> onHeal = new();
    public Signal onDeath = new();

    /// <summary>The unit has left the field, dead or alive.</summary>
    public Signal onDisabled = new();
    public Signal onDamagePrevented = new();

    /// <summary>Raised by the unit's revive logic; true at night.</summary>
    public Signal<bool> onRevive = new();
    public Signal<bool> isCriticalDamagePopup = new();
    public Signal<Color> onHurtColor = new();
    public Signal<Color> onDeathColor = new();
    public Signal onHurtFromProjectile = new();
    public Signal<float> onNanoValueChange = new();
    public Signal<float> onNanoMaxValueChange = new();

    /// <summary>What the ground's fires have done to it since the last burn was due.</summary>
    private float burnt;
    private Action? onDeadAction;
    private Action? skillAction;
    private Action? spawnGoldAction;

    /// <summary>Held to 0..<see cref="maxHP"/>. Writing it raises nothing.</summary>
    [Transient]
    public float HP
    {
        get => Maths.Clamp(_hp, 0f, MathF.Max(_maxHP, 0));
        set => _hp = Maths.Clamp(value, 0f, MathF.Max(_maxHP, 0));
    }

    /// <summary>
    /// Raising it grants the difference, but not to the fallen, who would count as alive; lowering it cuts the hit
    /// points down.
    /// </summary>
    [Transient]
    public float maxHP
    {
        get => _maxHP;
        set
        {
            var gain = value - _maxHP;
            var hasFallen = _maxHP > 0 && isDead;
            _maxHP = value;
            onMaxHealthChange.Invoke(value);
            HP = hasFallen ? 0 : _hp + MathF.Max(gain, 0);
            if (gain > 0)
                return;
            onHealthChange.Invoke(HP);
            if (value <= 0)
                onDeath.Invoke();
        }
    }

    public bool isDead => HP <= 0;
    public bool isDamaged => HP > 0 && HP < _maxHP;

    /// <summary>The fallen cannot be healed: only a revival raises them.</summary>
    public void HealingHP(float change)
    {
        if (isDead || HP >= _maxHP)
            return;
        var amount = ai_owner.ModifyHealingHP(change);
        onHeal.Invoke(amount);
        HP = _hp + amount;
        // While the nano shield is up, the bars show the shield.
        if (ActiveNanoShield is null)
            onHealthChange.Invoke(HP);
    }

    /// <summary>Tells the bars the maximum and the hit points anew.</summary>
    public void Announce()
    {
        onMaxHealthChange.Invoke(_maxHP);
        onHealthChange.Invoke(HP);
    }

    /// <summary>For the unit's own set-up: it remembers one listener, which goes with the unit's life.</summary>
    public void AddDeadAction(Action callback) => onDeath.Add(onDeadAction = callback);

    public void AddSkillAction(Action callback) => onDeath.Add(skillAction = callback);

    /// <summary>Drops the death listeners of the unit's present life.</summary>
    public void RemoveDeadAction()
    {
        Forget(ref onDeadAction);
        Forget(ref skillAction);
        Forget(ref spawnGoldAction);
    }

    protected override void OnEnable()
    {
        if (checkLoadHp)
        {
            checkLoadHp = false;
            return;
        }
        if (reloadHP)
            RestartSteadyMind(wasHurt: true);
        else
            HP = _maxHP;
        reloadHP = false;
        Announce();
        shieldBlockDame = 0;
    }

    protected override void OnDisable()
    {
        RemoveDeadAction();
        onDisabled.Invoke();
    }

    private void Forget(ref Action? deathListener)
    {
        if (deathListener is not null)
            onDeath.Remove(deathListener);
        deathListener = null;
    }
}
