using System.Text.RegularExpressions;

namespace kwb;

/// <summary>
/// The names and descriptions that stand in the tables of enemies and skills. The table has the English; any other
/// language gives them under keys of their own.
/// </summary>
public static partial class TableTexts
{
    /// <summary>All that a translation has to cover.</summary>
    public static IEnumerable<(string Key, string Text)> All =>
        Enemies
            .SelectMany(enemy => new[] { Name(enemy), Description(enemy) })
            .Concat(
                Skills.SelectMany(skill =>
                    skill.listDescription.Select((_, i) => Description(skill, i + 1)).Prepend(Name(skill))
                )
            )
            .Where(entry => !string.IsNullOrEmpty(entry.Text))
            .Distinct();

    private static IEnumerable<EnemyKind> Enemies =>
        [
            .. GameDataManager.enemy.MobDict.Values,
            .. GameDataManager.enemy.EliteDict.Values,
            .. GameDataManager.enemy.BossDict.Values,
        ];

    /// <summary>Those that the hero can come by. The buildings' cards have texts of their own.</summary>
    private static IEnumerable<SkillData> Skills =>
        [
            .. GameDataManager.skill.activeSkills,
            .. GameDataManager.skill.passiveEffects,
            .. GameDataManager.skill.evoSkills,
            .. GameDataManager.skill.rewardSkills,
            .. GameDataManager.buildingSkill.passiveEffects,
        ];

    public static string NameOf(EnemyKind enemy) => Translated(Name(enemy));

    public static string DescriptionOf(EnemyKind enemy) => Translated(Description(enemy));

    public static string NameOf(SkillData skill) => Translated(Name(skill));

    public static string DescriptionOf(SkillData skill, int level) =>
        skill.listDescription.Count == 0 ? "" : Translated(Description(skill, level));

    private static (string Key, string Text) Name(EnemyKind enemy) => ($"ENEMY_{enemy.id}_NAME", enemy.name);

    private static (string Key, string Text) Description(EnemyKind enemy) =>
        ($"ENEMY_{enemy.id}_ABOUT", enemy.description);

    // By name, since the hero's table and the town's give different skills the same id.
    private static (string Key, string Text) Name(SkillData skill) =>
        ("SKILL_" + Gaps().Replace(skill.name, "_").ToUpperInvariant(), skill.name);

    private static (string Key, string Text) Description(SkillData skill, int level)
    {
        level = Math.Clamp(level, 1, skill.listDescription.Count);
        return ($"{Name(skill).Key}_LV_{level}", skill.listDescription[level - 1]);
    }

    private static string Translated((string Key, string Text) entry) =>
        LOCHelper.Has(entry.Key) ? LOCHelper.GetLOCText(entry.Key) : entry.Text;

    [GeneratedRegex(@"\W+")]
    private static partial Regex Gaps();
}
