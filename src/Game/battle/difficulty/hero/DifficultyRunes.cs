/*
 * Builds each rune as a node with a single rune component, under a template path. RuneModifier
 * finds the node by that path, copies it to the hero and attaches its Rune, so runePowerUp must
 * match a path here exactly, folder included; a path that is not found gives no rune.
 */
namespace kwb;

/// <summary>The runes that modifiers give the hero.</summary>
public static class DifficultyRunes
{
    private const string Folder = "DifficultyRunes/";

    /// <summary>
    /// With isGreater false, the bonus belongs to the side below the threshold, here half of the
    /// hit points.
    /// </summary>
    [Template(Folder + "Berserker")]
    private static Node Berserker() =>
        new Node("Berserker").With(
            new HPThresholdStatRune
            {
                isGreater = false,
                hpThreadhold = 0.5f,
                statChanges = [new() { type = StatType.BulletDamage, value = 1 }],
            }
        );

    [Template(Folder + "FitnessRun")]
    private static Node FitnessRun() =>
        new Node("FitnessRun").With(new StatRune { statChanges = [new() { type = StatType.MoveSpeed, value = 0.3f }] });

    [Template(Folder + "MilitaryExpert")]
    private static Node MilitaryExpert() =>
        new Node("MilitaryExpert").With(new ModifyAtkWithRangePlayer { bonus = 0.5f });

    [Template(Folder + "HauntingShadows")]
    private static Node HauntingShadows() => new Node("HauntingShadows").With(new HauntingShadowsDebuff());

    [Template(Folder + "BurningFloor")]
    private static Node BurningFloor() => new Node("BurningFloor").With(new GetDamageOnIdle());

    [Template(Folder + "KillingStreak")]
    private static Node KillingStreak() =>
        new Node("KillingStreak").With(
            new StatUpTimerOnKill { statChanges = [new() { type = StatType.BulletDamage, value = 0.5f }] }
        );
}
