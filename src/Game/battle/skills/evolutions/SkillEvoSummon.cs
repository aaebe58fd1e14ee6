namespace kwb;

/// <summary>
/// An evolved skill at work. It has no levels, and cycles through the gaps of a volley and a rest by day as well as by night.
/// </summary>
public class SkillEvoSummon : Summon
{
    private const float Reach = 15;
    private const int PoolSize = 10;

    /// <summary>The projectile's template; its name is the pool tag.</summary>
    public Node? projectilePrefab;
    public Shooter? shooter;
    public Animator? animator;
    public SoundName soundName;
    public int bounce;

    /// <summary>Aim at the closest enemy instead of a random one.</summary>
    public bool isTargetClosestEnemy;

    /// <summary>Fire a whole volley at once.</summary>
    public bool isShootAllProjectileImediate;

    /// <summary>The summon's own copy of its record; null before the set-up.</summary>
    [Transient]
    public EvoSkill skillData = null!;

    /// <summary>Seconds of a whole cycle, as last computed.</summary>
    [Transient]
    public float attackCooldown;

    [Transient]
    public AIComponent? enemy;

    private readonly List<float> listAttackCooldown = [];
    private int countCooldown;
    private float _timer;

    /// <summary>The wait being counted.</summary>
    public float finalAttackCooldown =>
        summonAtkSpdMod.ModifyInverse(listAttackCooldown[countCooldown % listAttackCooldown.Count])
        * GameController.instance.percentIncreaseCooldownBuilding;

    /// <summary>Sets the summon up for an evolution. Its first attack then comes at once.</summary>
    public virtual void UpgradeSkill(SkillData record)
    {
        skillData = ((EvoSkill)record).Copy();
        if (skillData.id == SkillId.MechaPhoenix)
            skillData.numberOfProjectiles = 1;
        GadgetBonuses.Apply(skillData);

        var shots = isShootAllProjectileImediate ? 1 : Math.Max(skillData.numberOfProjectiles, 1);
        listAttackCooldown.Clear();
        listAttackCooldown.AddRange(Enumerable.Repeat(skillData.fireRate, shots));
        UpdateReloadRate();
        // Its shooter fires the whole volley at each attack.
        if (skillData.id == SkillId.EvolvedLaser)
            listAttackCooldown.RemoveRange(0, shots - 1);
        (countCooldown, _timer) = (listAttackCooldown.Count - 1, listAttackCooldown[^1]);

        if (skillData.id == SkillId.ProtectiveBadge)
            ObjectPooler.SharedInstance.DeActiveAllPoolObject(HeroSkillShots.SheriffBadge);
    }

    public void UpdateReloadRate()
    {
        if (skillData is null)
            return;
        attackCooldown = reloadRateMod.ModifyMultiplier(skillData.cooldown);
        listAttackCooldown[^1] = attackCooldown - (listAttackCooldown.Count - 1) * skillData.fireRate;
    }

    public int GetNumberOfProjecttiles() => ai_owner.ModifyNumberOfProjectiles(skillData.numberOfProjectiles);

    public ProjectileRecipe GetProjectileRecipe() =>
        skillData.HeroRecipe(projectilePrefab?.Name) with
        {
            areaSize = projectileSizeMod.ModifyMultiplier(skillData.areaSize),
            bounce = bounce,
            ai_owner = ai_owner,
        };

    /// <summary>True if something was fired, which plays the attack's motion and sound.</summary>
    protected virtual bool Attack()
    {
        enemy = isTargetClosestEnemy
            ? AIController.SharedInstance.GetClosestAI(Position, Reach)
            : AIController.SharedInstance.GetRandomAI(Position, Reach);
        if (enemy is null)
            return false;
        Shoot(enemy.Position - Position);
        return true;
    }

    protected virtual void Shoot(Vector2 direction)
    {
        if (direction.X != 0)
            Node.LocalScale = Node.LocalScale.WithX(MathF.Sign(direction.X));
        var count = GetNumberOfProjecttiles();
        shooter?.Shoot(
            GetProjectileRecipe(),
            direction,
            isShootAllProjectileImediate ? count : 1,
            ShootingSummon.SpreadPerProjectile * (count - 1)
        );
    }

    /// <summary>Pools what the attacks need.</summary>
    protected virtual void Prepare()
    {
        if (projectilePrefab is not null)
            ProjectileFactory.SharedInstance.AddProjectileToPool(projectilePrefab, null, PoolSize);
    }

    protected override void Init()
    {
        Prepare();
        Watch(reloadRateMod, UpdateReloadRate);
        // A battle that is loaded again gives all skills at once, and one may have hurried this one before it began to watch.
        UpdateReloadRate();
    }

    protected override void OnFrame()
    {
        if (skillData is null || Clock.Scale == 0 || IsResting)
            return;
        var wait = finalAttackCooldown;
        if ((_timer += Clock.Delta) < wait)
            return;
        _timer -= wait;
        countCooldown++;
        if (!Attack())
            return;
        animator?.SetTrigger(ANIM_FIELD.Attack);
        AttackSkillUtility.PlaySkillSound(soundName, Position);
    }
}
