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
        double gun = field.Bout(game, Seconds, seed: 1);
        field.RestTheGun();
        Compare("at level 5", table.activeSkills.Where(skill => !GunId.IsBase(skill.id)));
        Compare("evolved", table.evoSkills.Where(skill => !GunId.IsEvolved(skill.id) && !IsWave(skill.id)));

        void Compare(string kind, IEnumerable<SkillData> skills)
        {
            var gains = skills.Select(skill => (skill.name, Gain: Gain(skill))).ToList();
            const string unit = "of the gun's damage";
            ChoiceTable.Print(report, $"skills {kind}", unit, gains.Select(gain => (gain.name, gain.Gain.Standing)));
            ChoiceTable.Print(report, $"on the run {kind}", unit, gains.Select(gain => (gain.name, gain.Gain.Running)));
        }

        (double Standing, double Running) Gain(SkillData skill)
        {
            game.GiveSkill(skill.id, skill is EvoSkill ? 1 : SkillDraw.TopLevel);
            double standing = field.Bout(game, Seconds, seed: 1);
            field.IsChase = true;
            double running = field.Bout(game, Seconds, seed: 1);
            field.IsChase = false;
            var holder = SkillGenerator.Instance;
            (
                holder.activeSkillPrefs.GetValueOrDefault(skill.id)
                ?? holder.evoSkills.GetValueOrDefault(skill.id)?.Node
            )?.Hide();
            game.RunFor(Lull);
            return (standing / gun, running / gun);
        }
    }

    private static bool IsWave(int id) => SkillGenerator.Waves.ContainsKey(id);
}
