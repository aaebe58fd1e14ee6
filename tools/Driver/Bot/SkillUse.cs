namespace Duskmere.Testing;

/// <summary>Counts the enemies that came to the bot's battles, and those of them that lived to use their skill.</summary>
public sealed class SkillUse
{
    /// <summary>Fewer enemies prove nothing.</summary>
    private const int Enough = 20;

    /// <summary>A skill that a smaller share of its bearers uses is one that nobody meets.</summary>
    private const float Hardly = 0.1f;

    private readonly SortedDictionary<int, (int Bearers, int Users)> counts = [];

    // Of the battle that stands: what is kept of an enemy keeps its whole scene.
    private readonly HashSet<(AIComponent Enemy, int Life, int Skill)> bearers = [],
        users = [];
    private SkillEnemySummon? host;

    /// <summary>
    /// The skills that are hardly ever used, each with its users and bearers. The meteor's shower and burst are missing:
    /// meteor fall sets them off without it.
    /// </summary>
    public IEnumerable<string> Idle =>
        from count in counts
        let number = count.Value
        where count.Key is not (EnemySkillIds.MeteorShower or EnemySkillIds.Cataclysm)
        where number.Bearers >= Enough && number.Users < Hardly * number.Bearers
        select $"{count.Key}: {number.Users} of {number.Bearers}";

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Watch()
    {
        if (Scene.Sole<SkillEnemySummon>() is var now && now != host)
        {
            bearers.Clear();
            users.Clear();
            host = now;
            host?.onCast.Add(cast => Count(users, cast.Caster, cast.Skill));
        }
        foreach (var enemy in AIController.aiComponents)
        {
            enemy.enemySkills.ForEach(skill => Count(bearers, enemy, skill));
            enemy.deathSkills.ForEach(skill => Count(bearers, enemy, skill));
            if (enemy.lifeCircleSkill is { } skill)
                Count(bearers, enemy, skill);
        }
    }

    private void Count(HashSet<(AIComponent, int, int)> seen, AIComponent enemy, EnemySkill skill)
    {
        if (!seen.Add((enemy, enemy.Life, skill.id)))
            return;
        var (borne, used) = counts.GetValueOrDefault(skill.id);
        counts[skill.id] = seen == users ? (borne, used + 1) : (borne + 1, used);
    }
}
