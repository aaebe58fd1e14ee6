namespace Duskmere.Playtest;

/// <summary>
/// Gauges every gun's ultimate at every level: the hero's damage when he presses it whenever it is ready, over that
/// when he never does.
/// </summary>
internal static class UltimateLab
{
    /// <summary>Pressing it has to be worth a third more.</summary>
    private const double LeastGain = 4 / 3.0;
    private const int Cycles = 3;

    /// <summary>A boss alone, and a crowd at all distances that the gun reaches.</summary>
    private static readonly Dictionary<string, Vector2[]> Fields = new()
    {
        ["one enemy"] = [new(5, 0)],
        ["a crowd"] = [.. Enumerable.Range(0, 12).Select(i => Maths.Direction(i * 75) * (3.5f + i * 0.4f))],
    };

    public static void Measure(Arguments arguments, Report report)
    {
        var guns = WireJson.Read<Weapons>(Content.ReadText("data/weapon.json")!)!.weapons;
        double least = double.MaxValue;
        foreach (var (field, posts) in Fields)
        {
            Console.WriteLine($"against {field, -10} {string.Join("  ", LevelNames)}");
            foreach (var gun in guns)
            {
                double[] gains = [.. GainsOf(gun, posts, arguments)];
                report[$"{field} {gun.id}"] = gains.Select(gain => Math.Round(gain, 2));
                least = Math.Min(least, gains.Min());
                Console.WriteLine($"  {gun.id, -16} {string.Join("  ", gains.Select(gain => $"{gain, 7:0.00}"))}");
            }
        }
        report["least_gain"] = Math.Round(least, 2);
        if (least < LeastGain)
            report.Fail("An ultimate is worth less than a third more damage.");
    }

    private static IEnumerable<string> LevelNames =>
        Enumerable.Range(1, SkillDraw.TopLevel).Select(level => $"level {level}").Append("evolved");

    private static IEnumerable<double> GainsOf(Weapon gun, Vector2[] posts, Arguments arguments)
    {
        using var game = new PlaytestGame(arguments);
        // A hero without a weapon item carries the table's first gun.
        game.Server.SetTable("weapon", WireJson.Write(new Weapons { weapons = [gun] }));
        var field = SparringField.Open(game, posts);
        var ultimate = UltimateSkillController.Instance;
        var record = GameDataManager.skill.UltimateSkills.Single(row => row.id == gun.id);
        for (int level = 1; level <= SkillDraw.TopLevel + 1; level++)
        {
            if (level <= SkillDraw.TopLevel)
                game.Hero.gun.weaponLevel = level;
            else
                game.EquipGun(gun.evoId);
            float seconds = Cycles * (record.listDuration.AtLevel(level - 1) + record.listCooldown.AtLevel(level - 1));
            field.Play = null;
            double without = field.Bout(game, seconds, level);
            field.Play = ultimate.ActiveUltimateSkill;
            double with = field.Bout(game, seconds, level);
            ultimate.HideBtnUltimateSkill();
            yield return with / without;
        }
    }
}
