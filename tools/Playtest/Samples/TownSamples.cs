/*
 * Shows towns built up to a level, all kinds of tower and dojo side by side, and single towers
 * shooting. BuildUp serves the level samples and the siege, and Kinds serves both its day and its
 * night. TowersNamed makes samples only on request, by matching the texts, whatever their case, to
 * the fields of BuildingSkillId that end in "Tower". New plots are always added after the town has
 * started.
 */
namespace Duskmere.Playtest;

/// <summary>The town at each of its levels, and every kind of tower and crew.</summary>
internal static class TownSamples
{
    /// <summary>A tower shooting at a few enemies that stand off, for each text that names one, such as "ArrowTower".</summary>
    public static IEnumerable<Sample> TowersNamed(string[] names) =>
        from kind in typeof(BuildingSkillId).GetFields()
        where kind.Name.EndsWith("Tower") && names.Contains(kind.Name, StringComparer.OrdinalIgnoreCase)
        select new Sample($"Tower/{kind.Name}", Settle: 0, game => ShootAfar(game, (int)kind.GetValue(null)!));

    [Sample("TownLevel1")]
    private static void Level1(DrivenGame game) => BuildUp(game, 1);

    [Sample("TownLevel2")]
    private static void Level2(DrivenGame game) => BuildUp(game, 2);

    [Sample("TownLevel3")]
    private static void Level3(DrivenGame game) => BuildUp(game, 3);

    [Sample("TownUnderSiege")]
    private static void UnderSiege(DrivenGame game)
    {
        BuildUp(game, 2);
        game.StartNight();
        // The first house falls before the enemies come, so the picture has a ruin in it.
        game.Level.listBuilding.OfType<BuildingHouse>().First().health.AutoKill();
        // Thirty enemies in a band, from x = -15 to 14 and in three rows at y = 24, 25 and 26.
        for (var i = 0; i < 30; i++)
            game.SpawnEnemy(new Vector2(i - 15, 24 + i % 3), hp: 400);
        game.RunFor(5);
    }

    [Sample("TownPreview")]
    private static void Preview(DrivenGame game)
    {
        game.StartEmptyTown();
        // Standing in a tower's upgrade zone is what brings up the preview.
        game.Hero.Position = game.Level.listBuilding.OfType<BuildingTower>().First().upgradeZone.Position;
        game.RunFor(2);
    }

    [Sample("TownKinds")]
    private static void Kinds(DrivenGame game)
    {
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        // Clears the ground, since the grids below would run into the town's own buildings.
        game.Level.listBuilding.ForEach(building => building.Hide());
        game.Level.mainBuilding.Hide();
        var configs = BuildingConfigs.ShareInstance;
        // Five towers to a row, with whole-number division choosing the row. Index 7 lands at x =
        // 2 * 6.5 - 13 = 0 and y = 19 - 10 = 9, with level 7 % 3 + 1 = 2.
        foreach (var (i, kind) in configs.tower_skills.Index())
            game.AddPlot("tower", new Vector2(i % 5 * 6.5f - 13, 19 - i / 5 * 10)).LoadData(i % 3 + 1, kind.id);
        // Three dojos to a row, in the same manner: index 4 lands at x = 11 - 13 = -2 and y = 1 -
        // 10 = -9, with level 2.
        foreach (var (i, kind) in configs.dojo_skills.Index())
            game.AddPlot("dojo", new Vector2(i % 3 * 11 - 13, 1 - i / 3 * 10)).LoadData(i % 3 + 1, kind.id);
        game.Hero.Position = new Vector2(3.2f, 4);
        game.RunFor(4);
    }

    [Sample("TownKindsAtNight")]
    private static void KindsAtNight(DrivenGame game)
    {
        Kinds(game);
        game.StartNight();
        // Four rows of six enemies, at y = 25, 14, 3 and -8, spread among the rows of buildings.
        for (var i = 0; i < 24; i++)
            game.SpawnEnemy(new Vector2(i % 6 * 5.5f - 14, 25 - i / 6 * 11), hp: 5000, damage: 5);
        game.RunFor(3.6f);
    }

    /// <summary>Until a shot is half way, or what shoots none has had time to act.</summary>
    private static void ShootAfar(DrivenGame game, int kind)
    {
        var place = new Vector2(-4, 22);
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        game.AddPlot("tower", place).LoadData(2, kind);
        game.StartNight();
        (game.Hero.Position, game.Hero.gun.freezeGun) = (place - new Vector2(0, 8), true);
        // The five stand 8 or 9.5 units to the right of the tower, and at speed 0 they keep that
        // distance.
        for (var i = 0; i < 5; i++)
            game.SpawnEnemy(place + new Vector2(8 + i % 2 * 1.5f, i * 1.5f - 3), hp: 5000, damage: 5).agent!.Speed = 0;
        // Ends after 3 seconds at the latest, or as soon as a projectile is more than 4 units
        // right of the tower, half way to the nearest enemies. The limit of 5 passed to RunUntil
        // lies beyond both.
        var end = Clock.Time + 3;
        game.RunUntil(
            () => Clock.Time > end || Scene.FindAll<Projectile>().Exists(shot => shot.Position.X > place.X + 4),
            5
        );
    }

    private static void BuildUp(DrivenGame game, int level)
    {
        game.StartEmptyTown();
        // The main building's level is counted one lower than the other plots': town level 1 loads
        // 0.
        game.Level.mainBuilding.LoadData(level - 1, 0);
        game.AddPlot("research", new Vector2(-13, 5)).LoadData(level, BuildingSkillId.ResearchDamage);
        game.AddWall(new Vector2(0, 19), halfWidth: 14).LoadData(level, BuildingSkillId.Wall);
        // Only active plots still at level 0 are filled, so the research plot and the wall, loaded
        // above, are left alone. The plots are listed before the loop, as LoadData changes the
        // level that the filter reads.
        var configs = BuildingConfigs.ShareInstance;
        foreach (
            var (i, plot) in game
                .Level.listBuilding.Where(plot => plot.Node.IsActive && plot.current_buildding_level == 0)
                .ToList()
                .Index()
        )
        {
            // The index runs over dojos and towers together and wraps at the end of the list: with
            // 4 kinds, plot 5 gets kind 1.
            var kinds = plot is BuildingDojo ? configs.dojo_skills : configs.tower_skills;
            plot.LoadData(level, kinds[i % kinds.Count].id);
        }
        game.Hero.Position = new Vector2(4, 7);
        game.RunFor(3);
    }
}
