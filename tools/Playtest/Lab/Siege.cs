namespace Duskmere.Playtest;

/// <summary>
/// A chapter's last night, made endless: pack after pack, each stronger than the one before, until the main base falls.
/// The hero keeps to his post beside it.
/// </summary>
internal static class Siege
{
    private const float SecondsPerPack = 5,
        FirstStrength = 0.25f,
        GrowthPerPack = 1.1f;
    private const int Packs = 90,
        PackSize = 5,
        GunLevel = 4;
    private static readonly Vector2 Post = new(0, -3);

    /// <summary>
    /// How strong the enemies were by which the town fell, over those of the chapter's last night. The same seed sends the
    /// same packs.
    /// </summary>
    /// <param name="build">Raises the town, on a first day that owns every building.</param>
    public static double Endure(
        Arguments arguments,
        int chapter,
        Action<DrivenGame> build,
        Action<DrivenGame>? own = null
    )
    {
        using var game = new PlaytestGame(arguments);
        game.SkipToChapter(chapter);
        game.OwnEveryBuilding(DrivenGame.BuildingLevelAfter(chapter - 1));
        own?.Invoke(game);
        game.StartBattle(StageIds.First + chapter - 1, [.. PacksOf(chapter)]);
        build(game);
        game.Hero.gun.weaponLevel = GunLevel;
        Chance.Seed(arguments.Number("--seed", 1));
        game.StartNight();
        float dusk = Clock.Time;
        game.RunUntil(
            () =>
            {
                game.Hero.Position = game.Level.mainBuilding.Position + Post;
                return game.Level.isEnd;
            },
            SecondsPerPack * Packs
        );
        return FirstStrength * Math.Pow(GrowthPerPack, (Clock.Time - dusk) / SecondsPerPack);
    }

    private static IEnumerable<WaveSpawn> PacksOf(int chapter)
    {
        int stageId = StageIds.First + chapter - 1;
        var stage = Read<Stages>("stage").listStages.Find(row => row.stageID == stageId)!;
        var rows = Read<LevelStages>("leveldata_townmod").listStages.Find(row => row.stageID == stageId)!.listDataSpawn;
        var mobs = rows.FindAll(row => row.mobID > 0 && row.wave == rows[^1].wave);
        for (int i = 0; i < Packs; i++)
        {
            var mob = mobs[i % mobs.Count];
            float strength = FirstStrength * MathF.Pow(GrowthPerPack, i);
            var pack = DrivenGame.Row(1, PackSize, mob.mobID, wood: 0, delay: i * SecondsPerPack);
            pack.spawnZone = mob.spawnZone;
            pack.hp = mob.hp * stage.stageStatsmultiplier * strength;
            pack.damage = mob.damage * stage.stageAtkMultiplier * strength;
            yield return pack;
        }
        yield return DrivenGame.Row(2);
    }

    private static T Read<T>(string table)
        where T : class => WireJson.Read<T>(Content.ReadText($"data/{table}.json")!)!;
}
