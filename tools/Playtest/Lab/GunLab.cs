namespace Duskmere.Playtest;

/// <summary>Gauges the guns by what they deal: the geometric mean of their damage to a crowd and to one enemy alone.</summary>
internal static class GunLab
{
    private const float Seconds = 30;

    public static void Measure(Arguments arguments, Report report)
    {
        var guns = WireJson.Read<Weapons>(Content.ReadText("data/weapon.json")!)!.weapons;
        foreach (int level in new[] { 1, SkillDraw.TopLevel, SkillDraw.TopLevel + 1 })
            ChoiceTable.Print(
                report,
                level > SkillDraw.TopLevel ? "guns evolved" : $"guns at level {level}",
                "damage a second",
                guns.Select(gun =>
                    (
                        $"{gun.id}",
                        Math.Sqrt(DealtBy(gun, level, SparringField.Crowd) * DealtBy(gun, level, new Vector2(5, 0)))
                    )
                )
            );

        double DealtBy(Weapon gun, int level, params Vector2[] posts)
        {
            using var game = new PlaytestGame(arguments);
            // A hero without a weapon item carries the table's first gun.
            game.Server.SetTable("weapon", WireJson.Write(new Weapons { weapons = [gun] }));
            var field = SparringField.Open(game, posts);
            if (level > SkillDraw.TopLevel)
                game.EquipGun(gun.evoId);
            else
                game.Hero.gun.weaponLevel = level;
            return field.Bout(game, Seconds, seed: 1) / Seconds;
        }
    }
}
