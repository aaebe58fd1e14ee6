/*
 * Cross-checks the enemy table in both directions: what its rows name has to exist, and skills
 * that have a routine have to belong to some enemy. The checks go through Kinds, which joins mobs,
 * elites and bosses, and through SkillsOf, which hides that a boss has a list of skills and a
 * lesser enemy a single one. EverySkillHasItsObject starts from the skill rows instead.
 */
namespace Duskmere.Playtest;

/// <summary>Lints the "enemy" table against the templates, the pictures and the skill routines.</summary>
internal static class EnemyChecks
{
    private static Enemy Table => GameDataManager.enemy;
    public static IEnumerable<EnemyKind> Kinds => [.. Table.listMob, .. Table.listElite, .. Table.listBoss];

    [Check]
    private static IEnumerable<string> EveryEnemyCanBeShown()
    {
        foreach (var kind in Kinds)
        {
            // The same asset name has to lead to a template and to a picture, and each lack is
            // reported by itself.
            if (!Templates.Has(RESOURCE_STR.Enemys + kind.asset))
                yield return $"enemy {kind.id}: \"{kind.asset}\" has no line in MobLooks or BossLooks";
            if (Art.Find($"Enemy/{kind.asset}") is null)
                yield return $"enemy {kind.id}: content/art/enemies has no symbol \"Enemy/{kind.asset}\"";
            foreach (var skill in SkillsOf(kind))
            {
                // The row holds a skill's data and the routine runs it, so a skill may lack either
                // one or both.
                if (!Table.EnemySkillDict.ContainsKey(skill))
                    yield return $"enemy {kind.id}: content/data/enemy.json has no row for skill {skill}";
                // The landing of a meteor goes on into its shower.
                if (skill != EnemySkillIds.MeteorShower && !SkillEnemySummon.KnownIds.Contains(skill))
                    yield return $"enemy {kind.id}: neither EnemyMobSkills nor EnemyBossSkills has a routine for skill {skill}";
            }
        }
    }

    [Check]
    private static IEnumerable<string> EverySkillHasItsObject()
    {
        string[] folders =
        [
            EnemySkillsUtilities.SkillObjects,
            ObjectPooler.TemplateFolder,
            "MolotovBurns/",
            RESOURCE_STR.Enemys,
            "",
        ];
        foreach (var skill in Table.listEnemySkill.Where(skill => skill.pool_str != ""))
        {
            // A pool_str that is a number and the id of an enemy stands for a summon, and needs no
            // template under that name.
            var isSummon = int.TryParse(skill.pool_str, out var id) && Table.Find(id) is not null;
            if (!isSummon && !folders.Any(folder => Templates.Has(folder + skill.pool_str)))
                yield return $"enemy skill {skill.id}: \"{skill.pool_str}\" is neither an enemy nor a template, such as a line of EnemyEffects or EnemyShots";
        }
    }

    /// <summary>
    /// A skill without a row is passed over here, as EveryEnemyCanBeShown reports it.
    /// </summary>
    [Check]
    private static IEnumerable<string> EveryAimedSkillHasARange() =>
        from kind in Kinds
        // The sapper's goes off as he touches something.
        where kind.skill_range <= 0 && kind.id != EnemyIds.Sapper
        from id in SkillsOf(kind)
        where id != EnemySkillIds.Transform && !EnemySkillIds.NeedsNoTarget(id)
        where Table.EnemySkillDict.GetValueOrDefault(id) is { IsAimed: true }
        select $"enemy {kind.id}: without a skill_range it never uses skill {id}";

    /// <summary>
    /// Except drops duplicates, so an id is reported once.
    /// </summary>
    [Check]
    private static IEnumerable<string> EverySkillIsCarried() =>
        from id in SkillEnemySummon.KnownIds.Except(Kinds.SelectMany(SkillsOf))
        select $"enemy skill {id}: no enemy has it";

    /// <summary>
    /// Whatever is not a Boss has to be a LesserEnemy, or the cast throws. NoSkill is taken out, so
    /// an enemy without a skill yields nothing.
    /// </summary>
    public static IEnumerable<int> SkillsOf(EnemyKind kind) =>
        (kind is Boss boss ? boss.skills : [((LesserEnemy)kind).skillID]).Where(id => id != EnemyKind.NoSkill);
}
