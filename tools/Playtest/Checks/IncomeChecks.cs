using Duskmere.Server;
using Newtonsoft.Json.Linq;
using static kwb.Data.GameFeatureUnlock;

namespace Duskmere.Playtest;

/// <summary>
/// What can be claimed in one go, against what an hour's play earns in the same chapter. More than a third would make
/// playing pointless, and less than a hundredth is not worth the tap.
/// </summary>
internal static class IncomeChecks
{
    private const double Most = 1 / 3.0,
        Least = 1 / 100.0;
    private const int ChaptersPerHour = 6;
    private const string Gold = "Gold",
        Gem = "Gem";

    /// <param name="Table">In content.</param>
    /// <param name="Lines">Where its reward lines are.</param>
    /// <param name="Gate">What opens it, unless the table says so itself.</param>
    /// <param name="GoldTimes">By how much its gold has grown in a chapter.</param>
    private sealed record Source(
        string Table,
        string Lines,
        GameFeatureUnlock? Gate = null,
        Func<int, double>? GoldTimes = null
    );

    /// <param name="Lines">Where its reward lines are, each as likely as the others.</param>
    /// <param name="Price">Where the price of one draw is.</param>
    /// <param name="Currency">Of the price: gold or gems.</param>
    private sealed record Draw(string Table, string Lines, string Price, string Currency);

    private static readonly Source[] Sources =
    [
        new("server/chapter_chests", "$[*].rewards[*]", GoldTimes: KeepingStep),
        new("server/missions", "$..rewards[*]", GoldTimes: KeepingStep),
        new("data/player_account_level", "$[*].reward[*]"),
        new("server/cards", "$.videoReward[*]", UNLOCK_MONTHLYCARD),
        new("server/inbox", "$[*].rewards[*]"),
        new("server/endless_goodies", "$[?(@.cost != 'IAP')].rewards[*]", UNLOCK_ROOKIEGIFT, KeepingStep),
        new("server/trials", "$.rewards[*][*]", UNLOCK_TRIALS, KeepingStep),
        new("server/shop", "$[?(@.id == 2320000)].packs[?(@.shelf < 3)].rewards[*]", UNLOCK_DAILYSHOP),
        new("server/challenge", "$.stages[*][*]", UNLOCK_DAILYCHALLENGE, KeepingStep),
        new("server/challenge", "$.chests[*][*]", UNLOCK_DAILYCHALLENGE),
        new("server/dig_board", "$.tiers[*].rewards[*]", UNLOCK_HIDDEN_TREASURE),
        new("server/meteor", "$.chests[*].rewards[*]", UNLOCK_METEOR),
        new("server/seasons", "$.cycle[*].missions[*].rewards[*]"),
        new("server/seasons", "$.cycle[*].shop[?(@.cost != 'IAP')].rewards[*]"),
        new("server/seasons", "$.cycle[*].exchange[*].reward"),
        new("server/seasons", "$.cycle[*].bingo.*[*]"),
        new("server/seasons", "$.cycle[*].hunt.layers[*][*]"),
        new("server/seasons", "$.cycle[*].hunt.milestones[*].reward"),
        new("server/discounts", "$.packs[?(@.forVideo == true)].rewards[*]", UNLOCK_DAILYDISCOUNT),
        new("server/discounts", "$.milestones.*[*]", UNLOCK_DAILYDISCOUNT),
    ];

    /// <summary>What gold or gems buy without a promise of what it brings.</summary>
    private static readonly Draw[] Draws =
    [
        new("server/seasons", "$.cycle[*].bingo.tiles[*]", "$.ticketPrice", Gem),
        new("server/seasons", "$.cycle[*].hunt.layers[*][*]", "$.ticketPrice", Gem),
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
        from chapter in new[] { FirstChapter(line, source.Gate), LastChapter }
        let times = kind == Gold ? source.GoldTimes?.Invoke(chapter) ?? 1 : 1
        let share = (int)line["value"]! * times / PerHour(kind, chapter)
        where share is < Least or > Most
        select $"content/{source.Table}.json: {line.Path} gives {line["value"]} {kind}, {share:P1} of an hour's play in chapter {chapter}, and {Least:P0} to {Most:P0} are in proportion. It is weighed from the chapter on that opens it: the \"gate\" or \"chapter\" round it, or its line in {nameof(Sources)}";

    /// <summary>A day's play money costs nothing, so it buys fewer gems than an hour's play earns.</summary>
    [Check]
    private static IEnumerable<string> PlayMoneyIsWorthLessThanPlay() =>
        from table in ForMoney.Concat(Sources.Select(source => source.Table)).Distinct()
        from pack in JToken.Parse(Content.ReadText($"{table}.json")!).SelectTokens("$..*").OfType<JObject>()
        let id = pack["packId"] ?? pack["pack_id"] ?? pack["id"]
        where id?.Type == JTokenType.Integer
        let price = (double)IAPManager.Instance.FindIapPack_PriceValue((int)id)
        where price > 0
        let gems = pack.SelectTokens("$..*").Where(line => KindOf(line) == Gem).Sum(line => (int)line["value"]!)
        let bought = gems / price * new ServerOptions().AllowancePerDay!.Value / 100
        where bought > PerHour(Gem, 1)
        select $"content/{table}.json: pack {id} brings {gems} gems for ${price}, so that a day's play money buys {bought:0} and an hour's play earns {PerHour(Gem, 1):0}";

    /// <summary>Gold and gems are compared by how long a player fights for them.</summary>
    [Check]
    private static IEnumerable<string> NoDrawPaysForItself() =>
        from draw in Draws
        let table = JToken.Parse(Content.ReadText($"{draw.Table}.json")!)
        let amount = table.SelectToken(draw.Price)!
        from chapter in new[] { FirstChapter(amount), LastChapter }
        let price = (double)amount / PerHour(draw.Currency, chapter)
        let paid = table
            .SelectTokens(draw.Lines)
            .Average(line =>
                KindOf(line) is { } kind and (Gold or Gem) ? (int)line["value"]! / PerHour(kind, chapter) : 0
            )
        where paid >= price
        select $"content/{draw.Table}.json: in chapter {chapter}, {draw.Lines} pays {paid:P1} of an hour's play on average, for {price:P1}: it would pay for itself";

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
        select $"content/{file} pays gold or gems: list it in {nameof(IncomeChecks)}, under {nameof(Sources)} if it costs nothing or is sold a few times a day, {nameof(Draws)} if they buy a chance of it, or {nameof(ForMoney)}";

    private static string? KindOf(JToken line) => line is JObject ? (string?)(line["content"] ?? line["type"]) : null;

    private static GameTables Tables => DrivenGame.PackagedTables;

    private static int LastChapter => Tables.Stages.Count;

    /// <summary>In which a line can be claimed. What the nearest part of the table round it says counts.</summary>
    private static int FirstChapter(JToken line, GameFeatureUnlock? gate = null)
    {
        var opening = line.Ancestors()
            .OfType<JObject>()
            .FirstOrDefault(part => (part["chapter"] ?? part["gate"]) != null);
        gate ??= opening?["gate"]?.ToObject<GameFeatureUnlock>();
        return gate is { } feature ? Tables.FeatureChapters[feature] : (int?)opening?["chapter"] ?? 1;
    }

    private static double KeepingStep(int chapter) => 1 + Tables.Economy.GrowthPerChapter * (chapter - 1);

    /// <summary>From waves and first victories alone.</summary>
    private static double PerHour(string kind, int chapter)
    {
        var economy = Tables.Economy;
        var nights = Tables.Waves(StageIds.OfChapter(chapter)).listDataSpawn.GroupBy(row => row.wave).ToList();
        double chapterPay =
            kind == Gold
                ? KeepingStep(chapter)
                    * (
                        economy.VictoryGold
                        + nights.Sum(night => economy.WaveGold + economy.WaveGoldStep * (night.Key - 1))
                    )
                : economy.HardWaveGems * nights.Count(night => night.Any(row => row.hard_wave))
                    + economy
                        .VictoryChest.Concat(economy.FirstVictoryChest)
                        .Where(line => line.type == ResourceType.Gem)
                        .Sum(line => line.value);
        return ChaptersPerHour * chapterPay;
    }
}
