namespace kwb;

/// <summary>
/// An active skill at work, for the hero, a tower or a crew. At night it cycles through its waits, short gaps between
/// the shots of a volley and then a long rest, and attacks at the end of each.
/// </summary>
public class SkillAttackingSummon : Summon
{
    public const float HeroReach = 13;

    /// <summary>The projectile's template; its name is the pool tag.</summary>
    public Node? projectilePrefab;
    public Shooter? shooter;
    public Animator? animator;
    public SoundName soundName;

    /// <summary>A second sound, for the kinds that have one.</summary>
    public SoundName soundOff;
    public int numberPoolerDefault = 50;
    public int bounce;

    /// <summary>Look for targets in a circle instead of a square.</summary>
    public bool use_circle_finder;

    /// <summary>Aim at the closest enemy instead of a random one.</summary>
    public bool isTargetClosestEnemy;

    /// <summary>Fire a whole volley at once.</summary>
    public bool isShootAllProjectileImediate;

    /// <summary>Hide the template's objects in the general pool at every set-up.</summary>
    public bool isCleanBulletOnUpgrade;

    /// <summary>How far it looks for targets. That of a building's skill is set by its owner.</summary>
    public float attackRange = HeroReach;

    /// <summary>Index into the record's per-level lists.</summary>
    public int OnGameCurrentLevel;
    public float addonDamageReceivebyAcid;

    /// <summary>The cycle stands still: this weapon is held, or its whole tower is silenced.</summary>
    public bool freezeTower
    {
        get => field || ai_owner is BuildingTower { silenced.value: true };
        set;
    }

    /// <summary>The summon's own copy of its record; null before the first set-up.</summary>
    [Transient]
    public ActiveSkill skillData = null!;

    /// <summary>Seconds of the rest, as last computed.</summary>
    [Transient]
    public float attackCooldown;

    [Transient]
    public AIComponent? enemy;

    /// <summary>Called after every shot.</summary>
    protected Action? animAtkCallback;

    /// <summary>Seconds gathered towards the next attack.</summary>
    protected float _timer;

    /// <summary>Waits since the set-up, as if a volley had just ended.</summary>
    private int countCooldown;

    /// <summary>The wait being counted.</summary>
    private float tmpAttackCooldown = 1;

    /// <summary>The record as it was handed in, before any gadget changed the copy.</summary>
    public ActiveSkill? SourceRecord { get; private set; }

    /// <summary>Where the target is; without one, where the summon is.</summary>
    public Vector2 enemyPos => enemy?.Position ?? Position;

    public float GetAttackCooldown
    {
        get
        {
            var wait = (countCooldown + 1) % Volley == 0 ? attackCooldown : AtLevel(skillData.listFireRate);
            return (ai_owner?.ModifyAttackSkillCooldown(wait) ?? wait)
                * GameController.instance.percentIncreaseCooldownBuilding;
        }
    }

    protected Vector2 Muzzle => shooter?.Position ?? Position;

    /// <summary>Whether what hurries the hero's reload shortens the rest.</summary>
    protected virtual bool HeedsReloadRate => true;

    /// <summary>The attacks between two rests. It is asked anew each time, since a town mod may add to them in mid-fight.</summary>
    private int Volley =>
        isShootAllProjectileImediate || skillData.id == SkillId.GoldLaser
            ? 1
            : Math.Max(AttackSkillUtility.GetNumberOfProjecttiles(this), 1);

    /// <summary>The entry of one of the record's per-level lists.</summary>
    public T AtLevel<T>(List<T> values)
        where T : struct => values.AtLevel(OnGameCurrentLevel);

    /// <summary>Sets the summon up for a record at a level index. Its first attack then comes at once.</summary>
    public virtual void UpgradeSkill(SkillData record, int level)
    {
        SourceRecord = (ActiveSkill)record;
        skillData = (
            BuildingConfigs.ShareInstance?.buildingDictionary.GetValueOrDefault(record.id)?.activeSkill ?? SourceRecord
        ).Copy();
        OnGameCurrentLevel = Maths.Clamp(level, 0, Math.Max(skillData.listLevel.Count - 1, 0));
        GadgetBonuses.Apply(skillData, OnGameCurrentLevel);
        BuildCycle();
        if (isCleanBulletOnUpgrade && projectilePrefab is not null)
            ObjectPooler.SharedInstance.DeActiveAllPoolObject(projectilePrefab.Name);
        OnSkillUpgrade();
    }

    public void SetAttackRange(float radius)
    {
        attackRange = radius;
        OnAttackRangeSet();
    }

    public void SetCBAnim(Action? action) => animAtkCallback = action;

    /// <summary>A caught projectile is thrown again 0.2 s later.</summary>
    public void ShotPickSkill()
    {
        countCooldown++;
        _timer = GetAttackCooldown - 0.2f;
    }

    /// <summary>Changes the rest; the gaps of a volley stay.</summary>
    public void UpdateReloadRate()
    {
        if (skillData is null)
            return;
        attackCooldown = AtLevel(skillData.listCooldown);
        if (HeedsReloadRate)
            attackCooldown = reloadRateMod.ModifyMultiplier(attackCooldown);
        if (skillData.id is SkillId.Lightning or SkillId.EvolvedLightning)
            attackCooldown += AtLevel(skillData.listFireRate) * AttackSkillUtility.GetNumberOfProjecttiles(this);
    }

    public virtual void ResetSettingOnRevive() { }

    public virtual void OnRevive() { }

    public void Shoot(Vector2 direction)
    {
        var recipe = AttackSkillUtility.GetProjectileRecipe(this);
        var count = recipe.numOfProjectiles;
        shooter?.targeter = enemy?.Node;
        shooter?.Shoot(
            recipe,
            direction,
            isShootAllProjectileImediate ? count : 1,
            ShootingSummon.SpreadPerProjectile * (count - 1)
        );
    }

    /// <summary>True if something was fired, which its sound then tells.</summary>
    protected virtual bool Attack()
    {
        enemy = FindTarget();
        if (enemy is null && skillData.id != SkillId.ElectricGuitar)
            return false;
        Shoot(enemy is null ? Vector2.UnitY : enemy.Position - Muzzle);
        animAtkCallback?.Invoke();
        return true;
    }

    protected AIComponent? FindTarget()
    {
        var (registry, from, randomRange) = (AIController.SharedInstance, Muzzle, MathF.Max(attackRange, 2));
        return (isTargetClosestEnemy, use_circle_finder) switch
        {
            (true, true) => registry.GetClosestEnemyInCircle(from, attackRange),
            (true, false) => registry.GetClosestAI(from, attackRange),
            (false, true) => registry.GetRandomEnemyInCircle(from, randomRange),
            (false, false) => registry.GetRandomAI(from, randomRange),
        };
    }

    /// <summary>Every frame in which the cycle runs.</summary>
    protected virtual void OnUpdate() { }

    protected virtual void OnSkillUpgrade() { }

    protected virtual void OnAttackRangeSet() { }

    protected override void Init()
    {
        if (projectilePrefab is not null)
            ProjectileFactory.SharedInstance.AddProjectileToPool(projectilePrefab, null, numberPoolerDefault);
        Watch(reloadRateMod, UpdateReloadRate);
        // A battle that is loaded again gives all skills at once, and one may have hurried this one before it began to watch.
        UpdateReloadRate();
    }

    protected override void OnFrame()
    {
        if (
            skillData is null
            || freezeTower
            || Clock.Scale == 0
            || !Battlefield.IsNight
            || IsResting
            || LevelManager.Current!.mainBuilding.health.isDead
        )
            return;
        OnUpdate();
        _timer += Clock.Delta;
        if (_timer < tmpAttackCooldown)
            return;
        countCooldown++;
        _timer -= tmpAttackCooldown;
        tmpAttackCooldown = GetAttackCooldown;
        if (Attack())
            AttackSkillUtility.PlaySkillSound(this);
    }

    private void BuildCycle()
    {
        UpdateReloadRate();
        countCooldown = Volley - 1;
        (tmpAttackCooldown, _timer) = (GetAttackCooldown, attackCooldown);
    }

    // Nothing in the game calls what follows.

    public float GetAttackRange() => attackRange;
}
