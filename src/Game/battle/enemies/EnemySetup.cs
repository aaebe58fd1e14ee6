namespace kwb;

/// <summary>Makes a pooled unit into a particular mob, elite or boss of the table, before it is shown.</summary>
public static partial class EnemySetup
{
    /// <summary>A hidden unit of a kind, set up but for its hit points and damage. Null if the kind has no template.</summary>
    public static AIComponent? Take(EnemyKind kind, float speedMultiplier, int poolSize = 1)
    {
        var pools = AIPooling.SharedInstance;
        pools.NewAddEnemyToPool(kind.asset, poolSize);
        if (pools.Take(kind.asset) is not { } unit)
            return null;
        Setup(unit, kind, speedMultiplier);
        return unit;
    }

    public static void SetupEnemyHPOnStage(AIComponent unit, float HP, float healthMultiplier) =>
        SetupEnemyHPDependent(unit, MapInitializer.instance.stageStatsmultiplier * HP * healthMultiplier);

    public static void SetupEnemyDamageOnStage(AIComponent unit, float damage, float damageMultiplier) =>
        SetupEnemyDamageDependent(unit, MapInitializer.instance.stageAtkMultiplier * damage * damageMultiplier);

    /// <summary>At least 1: one born dead could not be killed, and the night would never end.</summary>
    public static void SetupEnemyHPDependent(AIComponent unit, float HP) =>
        unit.enemyHealth.maxHP = Math.Max((int)HP, 1);

    public static void SetupEnemyDamageDependent(AIComponent unit, float damage) => unit.damageToPlayer = (int)damage;

    public static void AddSkillByID(AIComponent unit, int skillId)
    {
        if (GameDataManager.enemy.GetEnemySkill(skillId, out var skill))
            AddSkill(unit, skill);
    }

    public static void AddSkill(AIComponent unit, EnemySkill skill)
    {
        if (skill.condition_type == EnemySkill.Periodic)
        {
            unit.lifeCircleSkill = skill;
            return;
        }
        var isDeathSkill = skill.condition_type == EnemySkill.OnDeath;
        if (isDeathSkill)
            unit.deathSkills.Add(skill);
        if (!isDeathSkill || skill.id == EnemySkillIds.RushAndBurst)
            unit.enemySkills.Add(skill);
    }

    /// <summary>Gives a unit a kind's body and speed, but no skills and no drops.</summary>
    public static void SetupBody(AIComponent unit, EnemyKind kind, float speedMultiplier)
    {
        AIController.SharedInstance.hordeSpawner.Remember(kind.id);
        (unit.kind, unit.id) = (kind, kind.id);
        unit.enemyType = AIUtilities.TypeOf(kind);
        unit.size = kind.size;
        unit.Node.LocalScale = new Vector2(kind.size);
        unit.maxMoveSpeed = unit.baseMaxMoveSpeed = kind.speed * speedMultiplier;
        unit.skill_range = kind.skill_range;
        if (kind is LesserEnemy lesser)
            unit.moveComponent?.knockbackForce = lesser.knockback_multiplier;
        unit.enemySkills.Clear();
        unit.deathSkills.Clear();
        unit.lifeCircleSkill = unit.endlessSkill = null;
        unit.maxLimitSkill = 0;
    }

    /// <summary>Whoever bursts or pounds goes about in a ring that says how far, since nothing else warns of it.</summary>
    public static void ShowReach(AIComponent unit)
    {
        var radius = MathF.Max(ReachOf(unit.enemySkills), ReachOf(unit.deathSkills));
        var ring = EnemyEffects.ReachOf(unit);
        ring?.SetActive(radius > 0);
        if (radius > 0)
            (ring ?? unit.animator.Node.AddChild(EnemyEffects.ReachRing())).Scale = new Vector2(radius);
    }

    private static void Setup(AIComponent unit, EnemyKind? kind, float speedMultiplier)
    {
        if (kind is null)
            return;
        SetupBody(unit, kind, speedMultiplier);
        if (kind is LesserEnemy lesser)
            AddSkillByID(unit, lesser.skillID);
        else if (kind is Boss boss)
        {
            foreach (var skill in boss.skills)
                AddOwnSkill(unit, skill);
        }
        if (kind is Mob { skillID: EnemySkillIds.CallTheTwin or EnemySkillIds.RaiseGuardian })
            unit.maxLimitSkill = 1;
        if (GameController.instance.addSkillBomb)
            AddSkillByID(unit, EnemySkillIds.IceBomb);

        unit.ListenForDeath();
    }

    private static float ReachOf(List<EnemySkill> skills)
    {
        var reach = 0f;
        foreach (var skill in skills)
        {
            if (EnemySkillIds.StrikesAround(skill.id))
                reach = MathF.Max(reach, skill.size);
        }
        return reach;
    }

    /// <summary>A copy of the row, which may then grow with the boss.</summary>
    private static void AddOwnSkill(AIComponent unit, int skillId)
    {
        if (GameDataManager.enemy.GetEnemySkill(skillId, out var skill))
            AddSkill(unit, skill.Copy());
    }
}
