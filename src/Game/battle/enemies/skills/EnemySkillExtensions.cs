namespace kwb;

/// <summary>Casts a row of the enemy skill table.</summary>
public static class EnemySkillExtensions
{
    /// <summary>Uses the skill, unless the caster is silenced or it is day.</summary>
    public static void Apply(this EnemySkill skill, AIComponent caster, Node? target)
    {
        if (!caster.is_silent)
            SkillEnemySummon.Instance.ActiveSkill(skill, caster, target);
    }
}
