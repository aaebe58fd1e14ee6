/*
 * Builds one node per hero modifier, each carrying a rune that changes a single stat; Berserker's
 * rune also has a health threshold.
 */
namespace kwb;

/// <summary>The runes that modifiers give the hero.</summary>
public static class DifficultyRunes {
private const string Folder = "DifficultyRunes/";

[Template(Folder + "Berserker")]
private static Node Berserker() => new Node("Berserker").With(new HPThresholdStatRune { isGreater = false, hpThreadhold = 0.5f, statChanges = [new() { type = StatType.BulletDamage, value = 1 }] });

[Template(Folder + "FitnessRun")]
private static Node FitnessRun() => Raising(StatType.MoveSpeed, 0.3f);

[Template(Folder + "MilitaryExpert")]
private static Node MilitaryExpert() => Raising(StatType.AllCrewDamage, 0.5f);

/// <summary>
/// The node is named after the stat, so FitnessRun yields a node called "MoveSpeed" with value 0.3.
/// </summary>
private static Node Raising(StatType stat, float share) => new Node($"{stat}").With(new StatRune { statChanges = [new() { type = stat, value = share }] });
}
