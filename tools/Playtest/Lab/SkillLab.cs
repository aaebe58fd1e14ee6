/*
 * Measures skills in one game and one sparring field, which all bouts share. Measure first takes
 * the gun's damage alone as the yardstick and then rests the gun. Each skill is given, fought with
 * standing and running, hidden and left to die down before the next. The results gather in one
 * dictionary by skill id, so both Compare calls must come before CompareEvolutions, which divides
 * their entries.
 */
namespace Duskmere.Playtest;

/// <summary>Gauges each of the hero's in-run skills by what it deals beside his gun.</summary>
internal static class SkillLab
{
    private const float Seconds = 60;

    /// <summary>In which the last skill's shots end.</summary>
    private const float Lull = 9;

    public static void Measure(Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        var field = SparringField.Open(game, SparringField.Crowd);
        game.Hero.gun.weaponLevel = SkillDraw.TopLevel;
        var table = GameDataManager.skill;
        var gains = new Dictionary<int, (double Standing, double Running)>();
        // Has to come before RestTheGun, whose Play hook stays on for all later bouts.
        double gun = field.Bout(game, Seconds, seed: 1);
        field.RestTheGun();
        Compare("at level 5", table.activeSkills.Where(skill => !GunId.IsBase(skill.id)));
        Compare("evolved", table.evoSkills.Where(skill => !GunId.IsEvolved(skill.id) && !IsWave(skill.id)));

        // An evolution is to be felt wherever its skill was of use.
        CompareEvolutions("in a crowd", gain => gain.Standing);
        CompareEvolutions("on the run", gain => gain.Running);

        void Compare(string kind, IEnumerable<SkillData> skills)
        {
            // The list lets each skill be fought once, and all gains are stored before the table
            // reads them.
            var gauged = skills.ToList();
            gauged.ForEach(skill => gains.Add(skill.id, Gain(skill)));
            ChoiceTable.Print(
                report,
                $"skills {kind}",
                "of the gun's damage",
                gauged.Select(skill => (skill.name, gains[skill.id].Standing))
            );
        }

        // The gun's damage cancels out here: a skill at 0.4 whose evolution reaches 0.6 gives 1.5.
        // Each gauged skill's evoId needs its own entry in gains, or the lookup throws.
        void CompareEvolutions(string place, Func<(double Standing, double Running), double> worth) =>
            ChoiceTable.Print(
                report,
                $"evolutions {place}",
                "of the skill before",
                table
                    .activeSkills.Where(skill => gains.ContainsKey(skill.id))
                    .Select(skill => (skill.name, worth(gains[skill.evoId]) / worth(gains[skill.id])))
            );

        (double Standing, double Running) Gain(SkillData skill)
        {
            game.GiveSkill(skill.id, skill is EvoSkill ? 1 : SkillDraw.TopLevel);
            var dealt = (
                field.Bout(game, Seconds, seed: 1) / gun,
                field.Bout(game, Seconds, seed: 1, isChase: true) / gun
            );
            var holder = SkillGenerator.Instance;
            (
                holder.activeSkillPrefs.GetValueOrDefault(skill.id)
                ?? holder.evoSkills.GetValueOrDefault(skill.id)?.Node
            )?.Hide();
            // Bout zeroes its count only at its start, so a shot still flying then would be
            // credited to the next skill.
            game.RunFor(Lull);
            return dealt;
        }
    }

    private static bool IsWave(int id) => SkillGenerator.Waves.ContainsKey(id);
}
