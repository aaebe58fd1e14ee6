namespace Duskmere.Testing;

/// <summary>What each boss that came to the bot's battles has shown.</summary>
public sealed class BossFights
{
    private sealed record Fight(AIComponent Boss, int Life, int Id, float Since)
    {
        public List<(int Skill, int Second)> Casts { get; } = [];
        public int Seconds { get; set; }

        /// <summary>The second of his life in which the first blow struck him.</summary>
        public int? Struck { get; set; }

        /// <summary>
        /// Such as "Ironclaw 31 s, struck from 9: Boulder 12 20, Berserk 24": his skills, and when in his life each came.
        /// </summary>
        public override string ToString()
        {
            var skills = Casts
                .GroupBy(cast => cast.Skill, cast => cast.Second)
                .Select(uses => $"{GameDataManager.enemy.EnemySkillDict[uses.Key].name} {string.Join(' ', uses)}");
            return $"{GameDataManager.enemy.BossDict[Id].asset} {Seconds} s, struck from {Struck}: {string.Join(", ", skills)}";
        }
    }

    private readonly List<Fight> running = [];
    private SkillEnemySummon? host;

    public List<string> Told { get; } = [];

    /// <summary>For how many seconds the last one who left was fought.</summary>
    public int? LastFought { get; private set; }

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Watch()
    {
        if (Scene.Sole<SkillEnemySummon>() is var now && now != host)
        {
            host = now;
            host?.onCast.Add(Note);
        }
        foreach (var boss in AIController.aiComponents)
            if (boss is { enemyType: EnemyType.Boss, isPartOfBoss: false, IsActive: true })
                Of(boss);
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var fight = running[i];
            if (fight.Boss.IsActive && fight.Boss.Life == fight.Life)
            {
                fight.Seconds = (int)(Clock.Time - fight.Since);
                if (fight.Boss.enemyHealth.isDamaged)
                    fight.Struck ??= fight.Seconds;
            }
            else
            {
                Told.Add(fight.ToString());
                LastFought = fight.Seconds - fight.Struck;
                running.RemoveAt(i);
            }
        }
    }

    private void Note(SkillCast cast)
    {
        if (cast.Caster is { enemyType: EnemyType.Boss, isPartOfBoss: false } boss && Of(boss) is var fight)
            fight.Casts.Add((cast.Skill.id, (int)(Clock.Time - fight.Since)));
    }

    private Fight Of(AIComponent boss)
    {
        if (running.Find(fight => fight.Boss == boss && fight.Life == boss.Life) is { } known)
            return known;
        var fight = new Fight(boss, boss.Life, boss.id, Clock.Time);
        running.Add(fight);
        return fight;
    }
}
