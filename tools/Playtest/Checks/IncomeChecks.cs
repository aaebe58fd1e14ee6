using Duskmere.Server;
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>
/// What can be claimed in one go, against what an hour's play earns in the same chapter. More than a third would make
/// playing pointless, and less than a hundredth is not worth the tap.
/// </summary>
internal static class IncomeChecks
{
    private const double Most = 1 / 3.0,
        Least = 1 / 100.0;
    private const int ChaptersPerHour = 6,
        LastChapter = 18;

    /// <param name="Table">In content/server.</param>
    /// <param name="Lines">Where its reward lines are.</param>
    /// <param name="Chapter">The first in which it can be claimed.</param>
    /// <param name="Grows">Whether the gold keeps step with the chapters.</param>
    private sealed record Source(string Table, string Lines, int Chapter, bool Grows);

    private static readonly Source[] Sources =
    [
        new("chapter_chests", "$[*].rewards[*]", 1, Grows: true),
        new("missions", "$..rewards[*]", 2, Grows: true),
        new("endless_goodies", "$[?(@.cost != 'IAP')].rewards[*]", 3, Grows: true),
        new("trials", "$.rewards[*][*]", 5, Grows: true),
        new("dig_board", "$.tiers[*].rewards[*]", 9, Grows: false),
        new("meteor", "$.chests[*].rewards[*]", 11, Grows: false),
        new("seasons", "$.cycle[*].missions[*].rewards[*]", 8, Grows: false),
        new("seasons", "$.cycle[*].exchange[*].reward", 8, Grows: false),
        new("seasons", "$.cycle[*].bingo..[*]", 8, Grows: false),
        new("seasons", "$.cycle[*].hunt..[*]", 8, Grows: false),
        new("shop", "$[?(@.id == 2320000)].packs[?(@.prices[0].type != 'IAP')].rewards[*]", 6, Grows: false),
    ];

    [Check]
    private static IEnumerable<string> ClaimsAreInProportionToPlay() =>
        from source in Sources
        let table = JToken.Parse(Content.ReadText($"server/{source.Table}.json")!)
        from line in table.SelectTokens(source.Lines).OfType<JObject>()
        where (string?)line["content"] == "Gold"
        let gold = (int)line["value"]!
        from chapter in new[] { source.Chapter, LastChapter }
        let share = (source.Grows ? Economy.Grown(gold, StageOf(chapter)) : gold) / GoldPerHour(chapter)
        where share is < Least or > Most
        select $"content/server/{source.Table}.json: {line.Path} gives {gold} gold, {share:P1} of an hour's play in chapter {chapter}";

    private static Economy Economy { get; } = WireJson.Read<Economy>(Content.ReadText("server/economy.json")!)!;

    private static int StageOf(int chapter) => StageIds.First + chapter - 1;

    /// <summary>From waves and victories alone.</summary>
    private static double GoldPerHour(int chapter)
    {
        int stage = StageOf(chapter);
        int waves = WireJson
            .Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!
            .listStages.Find(row => row.stageID == stage)!
            .listDataSpawn.Max(row => row.wave);
        int gold = Economy.VictoryGold + waves * Economy.WaveGold + waves * (waves - 1) / 2 * Economy.WaveGoldStep;
        return ChaptersPerHour * Economy.Grown(gold, stage);
    }
}
