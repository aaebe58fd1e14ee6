namespace kwb;

// When an enemy uses its skills; what they do is in SkillEnemySummon.
public sealed partial class AIComponent
{
    private const float CastTime = 1;
    private const float EntranceTime = 3;

    // The plain ranged attack.
    private const string FarShot = "bullet_025";
    private const float FarShotPeriod = 3;
    private const float FarShotWindUp = 0.3f;
    private const float FarShotSpeed = 8;
    private const float FarShotLifetime = 3.3f;

    public float skill_range = 13.5f;

    /// <summary>Which of its skills may make a stationary enemy walk.</summary>
    public int rnd;
    public SkillEscortSpawner? escortSpawner;

    /// <summary>A hand or a head: striking it down is no kill.</summary>
    public bool isPartOfBoss;

    /// <summary>The skills that it picks from, on their cool-downs.</summary>
    [Transient]
    public List<EnemySkill> enemySkills = [];

    [Transient]
    public List<EnemySkill> deathSkills = [];

    /// <summary>A skill that fires by itself, every cool-down.</summary>
    [Transient]
    public EnemySkill? lifeCircleSkill;

    /// <summary>A skill that, once begun, goes on for life, and has left the list.</summary>
    [Transient]
    public EnemySkill? endlessSkill;

    /// <summary>What its last search for a skill target found.</summary>
    [Transient]
    public Node? targetSkill;

    [Transient]
    public SkillEnemyReduceDamage? skillReduceDamage;

    [Transient]
    public SkillEnemyHealing? skillHealing;

    /// <summary>Uses of a limited skill in each life, and those left in this one.</summary>
    [Transient]
    public int maxLimitSkill,
        remainLimitSkill;

    /// <summary>It has spent its once-a-life skill, and uses no other.</summary>
    [Transient]
    public bool onlyOnceActiveSkill;

    /// <summary>No query finds it until an ally comes within <see cref="rangeInvisible"/>.</summary>
    [Transient]
    public bool invisible;

    [Transient]
    public bool isSkillCoolldow,
        isFightFar;

    /// <summary>Made once for all the lives of a pooled unit.</summary>
    private (Action Skills, Action Drops)? deathListeners;
    private Routine? coolingDown;

    [Transient]
    public float rangeInvisible,
        timeAttackFar,
        thisSpecialTimer;

    private float lifetime;

    /// <summary>Drawn, and kept until it can be used.</summary>
    private EnemySkill? nextSkill;
    private EnemySkill? lastSkill;

    protected override void OnFrame()
    {
        CheckForcefieldOnKillExplosionTimer();
        CheckBlackhole();
        if (canNotUpdate || Clock.Delta == 0)
            return;
        if (isFightFar)
            UpdateRangedAttack();
        if (enemySkills.Count > 0 && !isSkillCoolldow)
            TryUseSkill();
        else if (invisible && FindSkillTarget(rangeInvisible) is not null)
            Reveal();
        UpdateLifeCircleSkill();
    }

    public EnemySkill? FindSkill(int skillId)
    {
        foreach (var skill in enemySkills)
        {
            if (skill.id == skillId)
                return skill;
        }
        return null;
    }

    /// <summary>Holds every skill back for a while.</summary>
    public void ReloadIEUsingSkill(float timeLoad) => coolingDown = Run(CoolDown(timeLoad), coolingDown);

    public void ForceUsingSkill(Node? target)
    {
        if (isSkillCoolldow || !IsActive || enemySkills.Count == 0)
            return;
        UseSkill(enemySkills[0], target);
    }

    /// <summary>For the life that begins: at its end the unit uses its death skills and leaves its drops.</summary>
    public void ListenForDeath()
    {
        deathListeners ??= (UseDeathSkills, () => EnemyDrops.OnDeath(this));
        enemyHealth.RemoveDeadAction();
        enemyHealth.AddSkillAction(deathListeners.Value.Skills);
        enemyHealth.AddDeadAction(deathListeners.Value.Drops);
    }

    /// <summary>Not if it dies frozen.</summary>
    public void UseDeathSkills()
    {
        for (var i = 0; i < deathSkills.Count && !is_freeze; i++)
            deathSkills[i].Apply(this, Battlefield.Hero.Node);
    }

    /// <summary>Wired to an elite's death.</summary>
    public void SpawnExp() => EnemyDrops.SpawnExp(GameDataManager.enemy.EliteDict.GetValueOrDefault(id), this);

    /// <summary>Called after every hit: one skill waits for half health.</summary>
    public void CheckActiveSkillEnemy()
    {
        if (enemyHealth.HP <= enemyHealth.maxHP * 0.5f)
            FindSkill(EnemySkillIds.Transform)?.Apply(this, Battlefield.Hero.Node);
    }

    /// <summary>An ally within range that a skill may be aimed at.</summary>
    public Node? FindSkillTarget(float range) =>
        !onlyOnceActiveSkill
        && AIUtilities.FindClosestTargetForSkill(this, Position, range) is { IsActive: true } target
            ? target
            : null;

    private void ResetSkills()
    {
        onlyOnceActiveSkill = isSkillCoolldow = false;
        remainLimitSkill = maxLimitSkill;
        (nextSkill, lastSkill, lifetime) = (null, null, 0);
        isFightFar = id == EnemyIds.RangedBoss;

        if (id == EnemyIds.LateStartBoss && enemySkills.Count > 0)
            ReloadIEUsingSkill(enemySkills[0].cooldown);
        if (id == EnemyIds.AppearingBoss)
        {
            PlayAnim(ANIM_FIELD.appear);
            StopOnAttack(EntranceTime);
            ReloadIEUsingSkill(EntranceTime);
        }
        for (var i = 0; i < enemySkills.Count; i++)
        {
            var skill = enemySkills[i];
            var needsAura = skill.id == EnemySkillIds.WardingAura && skillReduceDamage is null;
            if (needsAura || skill.condition_type == EnemySkill.OnStart)
                skill.Apply(this, Battlefield.Hero.Node);
        }
    }

    private void TryUseSkill()
    {
        // A skill that it has given up since is not waited for.
        if (nextSkill is not { } skill || !enemySkills.Contains(skill))
            nextSkill = skill = DrawSkill();
        if (EnemySkillIds.NeedsNoTarget(skill.id))
        {
            UseSkill(skill, null);
            return;
        }
        targetSkill = AIUtilities.FindClosestTargetForSkill(this, Position, skill_range);
        if (skill.id == EnemySkillIds.Transform)
            // It comes by itself at half health, and holds up no other.
            (lastSkill, nextSkill) = (skill, null);
        else if (targetSkill is { IsActive: true } && !onlyOnceActiveSkill)
            UseSkill(skill, targetSkill);
    }

    private void UseSkill(EnemySkill skill, Node? target)
    {
        ReloadIEUsingSkill(skill.cooldown);
        StopOnAttack(CastTime);
        if (target is not null)
            FaceVictim(target);
        (lastSkill, nextSkill) = (skill, null);
        skill.Apply(this, target);
    }

    /// <summary>It opens with its first. Then each is as likely, but of more than two none comes twice running.</summary>
    private EnemySkill DrawSkill()
    {
        if (lastSkill is null)
            return enemySkills[0];
        EnemySkill drawn;
        do drawn = Chance.Pick(enemySkills);
        while (drawn == lastSkill && enemySkills.Count > 2);
        return drawn;
    }

    private IEnumerator<Wait> CoolDown(float seconds)
    {
        isSkillCoolldow = true;
        yield return Wait.Seconds(seconds);
        isSkillCoolldow = false;
    }

    private void Reveal()
    {
        sprite.Color = Color.White;
        invisible = false;
    }

    private void UpdateLifeCircleSkill()
    {
        if (lifeCircleSkill is null || (lifetime += Clock.Delta) < lifeCircleSkill.cooldown)
            return;
        lifetime = 0;
        lifeCircleSkill.Apply(this, null);
    }

    private void UpdateRangedAttack()
    {
        if (timeAttackFar > 0)
        {
            timeAttackFar -= Clock.Delta;
            return;
        }
        timeAttackFar += FarShotPeriod;
        if (AIUtilities.FindClosestTargetForSkill(this, Position, skill_range) is { } target)
            Run(FireAt(target));
    }

    private IEnumerator<Wait> FireAt(Node target)
    {
        PlayAnim(ANIM_FIELD.Atk);
        yield return Wait.Seconds(FarShotWindUp);
        if (EnemyShootHelper.Take(FarShot, this, specialPoint.Position) is not { } shot)
            yield break;
        shot.SetLifeTime(FarShotLifetime);
        shot.vector = FarShotSpeed * specialPoint.Position.DirectionTo(target.Position);
        shot.damage = damageToPlayer;
        shot.bounce = 0;
        EnemyShootHelper.Release(shot);
    }
}
