using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>A chest's card says what a skill's next level brings, and its row, or for a gun the weapon's, has to bring it.</summary>
internal static class SkillLevelChecks
{
    private static readonly List<string> Numbers = ["no", "a", "two", "three", "four", "five", "six"];

    /// <summary>What a text may say, and the column that must then change: by a factor, by an amount, or to the number said.</summary>
    private static readonly (string Says, string Column, Func<double, double, double, bool> Holds)[] Claims =
    [
        ("hardest|harder", "damage_multiplier", (now, before, _) => now > before),
        ("widest|wider", "bullet_size,area_size", (now, before, _) => now > before),
        ("fires fast", "cooldown,fire_rate", (now, before, _) => now < before),
        (@"(\d+)% sooner", "cooldown", (now, before, said) => IsNear(now, before * (1 - said / 100))),
        (@"pierces? (an?|two|four)\b", "piercing", (now, _, said) => IsNear(now, said)),
        ("cuts (five) enemies", "piercing", (now, _, said) => IsNear(now, said - 1)),
        ("one more enemy", "piercing", (now, before, _) => IsNear(now, before + 1)),
        ("(three|six) pellets", "number_of_projectiles", (now, _, said) => IsNear(now, said)),
        ("throws (two|three) blades", "number_of_projectiles", (now, _, said) => IsNear(now, said)),
        ("one more pellet", "number_of_projectiles", (now, before, _) => IsNear(now, before + 1)),
    ];

    [Check]
    private static IEnumerable<string> LevelsBringWhatTheySay()
    {
        var guns = Rows("weapon", "weapons").ToDictionary(gun => (int)gun["id"]!);
        return from skill in Rows("skill", "active_skill")
            let row = guns.GetValueOrDefault((int)skill["id"]!, skill)
            from text in skill["description"]!.Select(
                (line, level) => (Line: $"{line}".ToLowerInvariant(), Level: level)
            )
            from claim in Claims
            let said = Regex.Match(text.Line, claim.Says)
            where said.Success
            let figure = FigureOf(said.Groups[1].Value)
            where !claim.Holds(Value(row, claim.Column, text.Level), Value(row, claim.Column, text.Level - 1), figure)
            select $"{skill["name"]}, level {text.Level + 1}: \"{text.Line}\" is not what {claim.Column} does";
    }

    private static IEnumerable<JToken> Rows(string table, string list) =>
        JObject.Parse(Content.ReadText($"data/{table}.json")!)[list]!;

    /// <summary>Of several columns the sum, since each may tell it.</summary>
    private static double Value(JToken row, string columns, int level) =>
        columns.Split(',').Sum(column => (double?)row[column]?[Math.Max(level, 0)] ?? 0);

    private static double FigureOf(string said) =>
        double.TryParse(said, out var figure) ? figure : Numbers.IndexOf(said == "an" ? "a" : said);

    private static bool IsNear(double value, double expected) => Math.Abs(value - expected) < 0.01 * expected + 0.005;
}
