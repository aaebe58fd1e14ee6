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
        GunLevel = 2,
        Tries = 4;
    private static readonly Vector2 Post = new(0, -3);

    /// <summary>
    /// How strong the enemies were by which the town fell, over those of the chapter's last night: the mean of a few tries,
    /// since one lucky shot at an elite can turn a siege.
    /// </summary>
    /// <param name="build">Raises the town, on a first day that owns every building.</param>
    public static double Endure(Arguments arguments, int chapter, Action<DrivenGame> build) =>
        Enumerable.Range(1, Tries).Average(seed => Endure(arguments, chapter, build, seed));

    private static double Endure(Arguments arguments, int chapter, Action<DrivenGame> build, int seed)
    {
        using var game = new PlaytestGame(arguments);
        game.SkipToChapter(chapter);
        game.OwnEveryBuilding(DrivenGame.BuildingLevelAfter(chapter - 1));
        game.StartBattle(StageIds.First + chapter - 1, [.. PacksOf(chapter)]);
        build(game);
        game.Hero.gun.weaponLevel = GunLevel;
        Chance.Seed(seed);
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
        // One by one, and mixed as in the night: a pack of the worst kind would fell every town alike. No elites, since their
        // experience would open a choice of cards.
        WaveSpawn[] army =
        [
            .. rows.Where(row => row.wave == rows[^1].wave && row.mobID > 0)
                .SelectMany(row =>
                    Enumerable.Range(0, row.totalSpawn).Select(i => (row, Turn: (i + 0.5f) / row.totalSpawn))
                )
                .OrderBy(place => place.Turn)
                .Select(place => place.row),
        ];
        for (int i = 0; i < Packs * PackSize; i++)
        {
            var foe = army[i % army.Length];
            float pack = i / (float)PackSize;
            float strength = FirstStrength * MathF.Pow(GrowthPerPack, pack);
            var row = DrivenGame.Row(1, mob: foe.mobID, wood: 0, delay: pack * SecondsPerPack);
            row.spawnZone = foe.spawnZone;
            row.hp = foe.hp * stage.stageStatsmultiplier * strength;
            row.damage = foe.damage * stage.stageAtkMultiplier * strength;
            yield return row;
        }
        yield return DrivenGame.Row(2);
    }

    private static T Read<T>(string table)
        where T : class => WireJson.Read<T>(Content.ReadText($"data/{table}.json")!)!;
}
