/*
 * Picks a random skill for one enemy, applies it, then blocks further tries until that skill's
 * cooldown has run. TryUseSkill makes the checks and finds a target, ApplySkill stops the owner
 * and starts the effect, and Cooldown holds the flag meanwhile. ApplySkill does not test the flag
 * itself.
 */
namespace kwb;

/// <summary>Chooses and uses skills for one enemy from a list of its own, in place of the unit's built-in choice.</summary>
public sealed class AISkillHandler(AIComponent owner, List<EnemySkill>? enemySkills)
{
    /// <summary>Changes skill at half health.</summary>
    public const int TwoPhaseBoss = 1230029;

    public bool isCooldown { get; private set; }

    public void TryUseSkill()
    {
        if (isCooldown || enemySkills is not [_, ..])
            return;
        var skill = Chance.Pick(enemySkills);
        if (EnemySkillIds.NeedsNoTarget(skill.id))
        {
            ApplySkill(skill, null);
            return;
        }
        if (owner is { id: EnemyIds.Warden, skillReduceDamage: not null })
            return;
        // For either boss, health replaces the random pick: above half it is the first skill, at
        // half or below the second.
        if (owner.id is TwoPhaseBoss or EnemyIds.LateStartBoss && enemySkills.Count >= 2)
            skill = enemySkills[owner.enemyHealth.HP > owner.enemyHealth.maxHP * 0.5f ? 0 : 1];
        if (owner.FindSkillTarget(owner.skill_range) is { } target)
            ApplySkill(skill, target);
    }

    public void ApplySkill(EnemySkill skill, Node? target)
    {
        owner.StopOnAttack(1);
        skill.Apply(owner, target);
        owner.Run(Cooldown(skill.cooldown));
    }

    public IEnumerator<Wait> Cooldown(float seconds)
    {
        // Disposal clears the flag, so a routine disposed before its wait is over clears it too.
        using var ready = new Undo(() => isCooldown = false);
        isCooldown = true;
        yield return Wait.Seconds(seconds);
    }
}
