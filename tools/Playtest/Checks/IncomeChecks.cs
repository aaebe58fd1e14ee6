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
    private const string Gold = "Gold",
        Gem = "Gem";

    /// <param name="Table">In content.</param>
    /// <param name="Lines">Where its reward lines are.</param>
    /// <param name="Chapter">The first in which it can be claimed.</param>
    /// <param name="GoldTimes">By how much its gold has grown in a chapter.</param>
    private sealed record Source(string Table, string Lines, int Chapter, Func<int, double>? GoldTimes = null);

    /// <param name="Lines">Where its reward lines are, each as likely as the others.</param>
    /// <param name="Price">Where the price of one draw is.</param>
    /// <param name="Currency">Of the price: gold or gems.</param>
    /// <param name="Chapter">The first in which it can be bought.</param>
    /// <param name="PriceTimes">By how much its price has grown in a chapter.</param>
    private sealed record Draw(
        string Table,
        string Lines,
        string Price,
        string Currency,
        int Chapter,
        Func<int, double>? PriceTimes = null
    );

    private static readonly Source[] Sources =
    [
        new("server/chapter_chests", "$[*].rewards[*]", 1, KeepingStep),
        new("server/missions", "$..rewards[*]", 2, KeepingStep),
        new("data/player_account_level", "$[*].reward[*]", 2),
        new("server/cards", "$.videoReward[*]", 2),
        new("server/inbox", "$[*].rewards[*]", 2),
        new("server/endless_goodies", "$[?(@.cost != 'IAP')].rewards[*]", 3, KeepingStep),
        new("server/trials", "$.rewards[*][*]", 5, KeepingStep),
        new("server/shop", "$[?(@.id == 2320000)].packs[?(@.shelf < 3)].rewards[*]", 6),
        new("server/challenge", "$.stages[*][*]", 7, ClimbingTheLadder),
        new("server/challenge", "$.chests[*][*]", 7),
        new("server/dig_board", "$.tiers[*].rewards[*]", 9),
        new("server/meteor", "$.chests[*].rewards[*]", 11),
        new("server/seasons", "$.cycle[*].missions[*].rewards[*]", 12),
        new("server/seasons", "$.cycle[*].shop[?(@.cost != 'IAP')].rewards[*]", 12),
        new("server/seasons", "$.cycle[*].exchange[*].reward", 12),
        new("server/seasons", "$.cycle[*].bingo.*[*]", 12),
        new("server/seasons", "$.cycle[*].hunt.layers[*][*]", 12),
        new("server/seasons", "$.cycle[*].hunt.milestones[*].reward", 12),
        new("server/discounts", "$.packs[?(@.forVideo == true)].rewards[*]", 13),
        new("server/discounts", "$.milestones.*[*]", 13),
    ];

    /// <summary>What gold or gems buy without a promise of what it brings.</summary>
    private static readonly Draw[] Draws =
    [
        new("server/seasons", "$.cycle[*].bingo.tiles[*]", "$.ticketPrice", Gem, 12),
        new("server/seasons", "$.cycle[*].hunt.layers[*][*]", "$.ticketPrice", Gem, 12),
    ];

    private static readonly string[] ForMoney =
    [
        "server/campaigns",
        "server/chapter_packs",
        "server/first_purchase",
        "server/offers",
        "server/three_day_packs",
    ];

    private static readonly string[] Exceptions =
    [
        // Ten hunts take most of a season.
        "server/seasons cycle[2].hunt.milestones[3].reward",
        // Twenty days of shopping.
        "server/discounts milestones.20[0]",
        // Letters of the first chapters, which come once.
        "server/inbox [0].rewards[0]",
        "server/inbox [1].rewards[0]",
    ];

    [Check]
    private static IEnumerable<string> ClaimsAreInProportionToPlay() =>
        from source in Sources
        let table = JToken.Parse(Content.ReadText($"{source.Table}.json")!)
        from line in table.SelectTokens(source.Lines)
        let kind = KindOf(line)
        where kind is Gold or Gem && !Exceptions.Contains($"{source.Table} {line.Path}")
        from chapter in new[] { source.Chapter, LastChapter }
        let times = kind == Gold ? source.GoldTimes?.Invoke(chapter) ?? 1 : 1
        let share = (int)line["value"]! * times / PerHour(kind, chapter)
        where share is < Least or > Most
        select $"content/{source.Table}.json: {line.Path} gives {line["value"]} {kind}, {share:P1} of an hour's play in chapter {chapter}";

    /// <summary>Gold and gems are compared by how long a player fights for them.</summary>
    [Check]
    private static IEnumerable<string> NoDrawPaysForItself() =>
        from draw in Draws
        let table = JToken.Parse(Content.ReadText($"{draw.Table}.json")!)
        from chapter in new[] { draw.Chapter, LastChapter }
        let times = draw.PriceTimes?.Invoke(chapter) ?? 1
        let price = (double)table.SelectToken(draw.Price)! * times / PerHour(draw.Currency, chapter)
        let paid = table
            .SelectTokens(draw.Lines)
            .Average(line =>
                KindOf(line) is { } kind and (Gold or Gem) ? (int)line["value"]! / PerHour(kind, chapter) : 0
            )
        where paid >= price
        select $"content/{draw.Table}.json: in chapter {chapter}, {draw.Lines} pays {paid:P1} of an hour's play on average, for {price:P1}";

    [Check]
    private static IEnumerable<string> WhateverPaysIsWeighed() =>
        from file in Content.List("server", ".json")
        let table = file[..^".json".Length]
        where
            table != "server/economy"
            && !ForMoney.Contains(table)
            && !Sources.Any(source => source.Table == table)
            && !Draws.Any(draw => draw.Table == table)
            && JToken.Parse(Content.ReadText(file)!).SelectTokens("$..*").Any(line => KindOf(line) is Gold or Gem)
        select $"content/{file} pays gold or gems: list it in {nameof(IncomeChecks)}, under {nameof(Sources)} if it costs nothing, {nameof(Draws)} if they buy it, or {nameof(ForMoney)}";

    private static string? KindOf(JToken line) => line is JObject ? (string?)(line["content"] ?? line["type"]) : null;

    private static Economy Economy { get; } = WireJson.Read<Economy>(Content.ReadText("server/economy.json")!)!;

    private static double KeepingStep(int chapter) => 1 + Economy.GrowthPerChapter * (chapter - 1);

    /// <summary>From its foot to its top.</summary>
    private static double ClimbingTheLadder(int chapter)
    {
        if (chapter < LastChapter)
            return 1;
        int steps = JObject.Parse(Content.ReadText("data/daily_challenge.json")!)["daily_challenge"]!.Count() - 1;
        return 1 + steps * (double)JObject.Parse(Content.ReadText("server/challenge.json")!)["goldGrowth"]!;
    }

    /// <summary>From waves and first victories alone.</summary>
    private static double PerHour(string kind, int chapter)
    {
        var nights = WireJson
            .Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!
            .listStages[chapter - 1]
            .listDataSpawn.GroupBy(row => row.wave)
            .ToList();
        double chapterPay =
            kind == Gold
                ? KeepingStep(chapter)
                    * (
                        Economy.VictoryGold
                        + nights.Sum(night => Economy.WaveGold + Economy.WaveGoldStep * (night.Key - 1))
                    )
                : Economy.HardWaveGems * nights.Count(night => night.Any(row => row.hard_wave))
                    + Economy
                        .VictoryChest.Concat(Economy.FirstVictoryChest)
                        .Where(line => line.type == ResourceType.Gem)
                        .Sum(line => line.value);
        return ChaptersPerHour * chapterPay;
    }
}
