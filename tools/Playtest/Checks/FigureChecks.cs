/*
 * Compares numbers in the game's texts with the tables and constants that they come from. Rules,
 * SideKicks and Mounts yield pairs of a text's key and the figure it has to give, which
 * TextsQuoteTheTables joins with the packaged texts of each language. FiguresOf reads the numbers
 * out of a text, and Spells accepts one that is written as a word. Two more checks hold texts
 * against descriptions that are made from the tables, for passives and for the meteor's rules.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using static kwb.Data.GameFeatureUnlock;

namespace Duskmere.Playtest;

/// <summary>
/// Texts that quote a number of a table, which nobody would think of when the table changes. What gear, cards, perks and
/// passives promise is measured in tests.
/// </summary>
internal static partial class FigureChecks
{
    /// <summary>Numbers that are spelled out, from zero. A language without a line here has to write them in figures.</summary>
    // csharpier-ignore
    private static readonly Dictionary<string, string[]> Words = new()
    {
        ["en"] = ["no", "one|once", "two|twice|double", "three", "four", "five", "six", "seven", "eight", "nine", "ten"],
        ["es"] = ["cero", "uno", "dos", "tres", "cuatro", "cinco", "seis"],
    };

    /// <summary>
    /// A key may come with several figures, and each is looked for by itself. A figure of 2 is met
    /// by "2" in any language, and in English by "two", "twice" or "double" as well. A promise
    /// whose key has no text in a language is dropped by the join.
    /// </summary>
    [Check]
    private static IEnumerable<string> TextsQuoteTheTables() =>
        from language in PackagedTexts.Languages
        from entry in PackagedTexts.Of(language)
        join promise in Rules().Concat(SideKicks()).Concat(Mounts()) on entry.Key equals promise.Key
        where !FiguresOf(entry.Text).Contains(promise.Figure) && !Spells(language, entry.Text, promise.Figure)
        select $"text/{language}: {promise.Key} leaves out {promise.Figure}: \"{entry.Text}\"";

    /// <summary>The building menu has a text of its own for each level of a passive, which the code fills in.</summary>
    [Check]
    private static IEnumerable<string> TheMenuSpeaksOfAPassiveAsTheHerosCardsDo() =>
        from passive in GameDataManager.buildingSkill.passiveEffects
        from level in Enumerable.Range(0, BuildingUtils.MAX_BUILDING_LEVEL)
        let key = $"{PowerupDescription.KeyOf(passive)}_DESCRIPTION_LV_{level}"
        let card = TableTexts.DescriptionOf(passive, level + 1)
        where LOCHelper.Format(key, passive.listLevelUp[level]) != card
        select $"{key} says it otherwise than \"{card}\"";

    /// <summary>The meteor's rules have texts of their own too.</summary>
    [Check]
    private static IEnumerable<string> TheMeteorQuotesItsRules() =>
        from rule in JObject.Parse(Content.ReadText("server/meteor.json")!).SelectTokens("$['boons','banes'][*]")
        let key = DailyChallengeBuffBtn.KeyOf(rule.ToObject<DailyChallengeBuffData>()!) + "_description"
        let effect = DifficultyCatalog.Find($"MapBuff/{rule["id"]}")!.description
        where !FiguresOf(LOCHelper.GetLOCText(key)).Distinct().SequenceEqual(FiguresOf(effect).Distinct())
        select $"{key} does not give the figures of \"{effect}\"";

    /// <summary>What is a word in English may be a figure in a translation.</summary>
    public static bool SameFigures(string text, string original) =>
        FiguresOf(text)
            .Where(figure => !Spells("en", original, figure))
            .SequenceEqual(FiguresOf(original).Where(figure => !Spells("en", original, figure)));

    /// <summary>
    /// Placeholders and tags go first, or the 0 of "{0}" and the 20 of "&lt;size=20&gt;" would
    /// count as figures. Both "1,5" and "1.5" give 1.5. The list is sorted, because a translation
    /// may name the same numbers in another order.
    /// </summary>
    public static List<double> FiguresOf(string text) =>
        [
            .. Figure()
                .Matches(Mark().Replace(text, ""))
                .Select(match => double.Parse(match.Value.Replace(',', '.'), CultureInfo.InvariantCulture))
                .Order(),
        ];

    /// <summary>
    /// The figure is the index into the language's words, and the bars in "one|once" become
    /// alternatives of the pattern. Past the end of the list there is no word, so a Spanish text
    /// has to write 7 in figures.
    /// </summary>
    private static bool Spells(string language, string text, double figure) =>
        Words.GetValueOrDefault(language)?.ElementAtOrDefault((int)figure) is { } word
        && Regex.IsMatch(text, $@"\b({word})\b", RegexOptions.IgnoreCase);

    /// <summary>
    /// The figures are looked up when the check runs, so a changed table shows up as a text that
    /// leaves out the new number.
    /// </summary>
    private static IEnumerable<(string Key, double Figure)> Rules()
    {
        var patrol = JObject.Parse(Content.ReadText("server/patrol.json")!);
        yield return ("PATROL_RULES", (double)patrol["maxHours"]!);
        yield return ("PATROL_QUICK_RULES", (double)patrol["quickHours"]!);
        var dig = JObject.Parse(Content.ReadText("server/dig_board.json")!);
        // The table counts in seconds and the text in minutes, so 1800 would have to be quoted as
        // 30.
        yield return ("FARM_NO_SHOVEL", (double)dig["secondsPerShovel"]! / 60);
        yield return ("CHALLENGE_CHEST_HINT", ChallengeLadder.StagesPerChapter);
        yield return ("CHALLENGE_REWARDS", NightsOf("daily_challenge"));
        yield return ("MODE_CHALLENGE_ABOUT", NightsOf("daily_challenge"));
        yield return ("MINE_RULES", NightsOf("mystery_mine"));
        yield return ("METEOR_FALL_RULES", MeteorFallController.SecondsPerLevel);
        // The 4 in this key is part of its name. The figure is the chapter that opens the feature
        // now.
        yield return ("KEY_PLAY_CHAPTER_4_ONE_TIMES_TO_UNLOCK", DrivenGame.ChapterOf(UNLOCK_EQUIPMENT));
        yield return ("KEY_PLAY_HIDDEN_TREASURE_FRIST", DrivenGame.ChapterOf(UNLOCK_SIDEKICK));
        yield return ("KEY_MOUNT_TO_UNLOCK", DrivenGame.ChapterOf(UNLOCK_MOUNT));
        yield return ("PART_TO_UNLOCK", DrivenGame.ChapterOf(UNLOCK_TECHPART));
    }

    /// <summary>
    /// The highest "wave" at any depth of the file. Max throws if there is none, so the table must
    /// have at least one.
    /// </summary>
    private static int NightsOf(string table) =>
        JObject.Parse(Content.ReadText($"data/{table}.json")!).SelectTokens("$..wave").Max(wave => (int)wave);

    /// <summary>
    /// The key is made of the sidekick's name and the level, such as a name followed by "_Level3".
    /// Each passive that is kept needs a row with its id in listSideKick, or the lookup of the name
    /// fails.
    /// </summary>
    private static IEnumerable<(string Key, double Figure)> SideKicks() =>
        from passive in GameDataManager.ReadPackaged<List<SideKickPassive>>("sidekick_passives")
        // Each kind makes of these what it likes.
        where !$"{passive.effect.type}".StartsWith("AttachBaseEffect")
        let name = GameDataManager.sideKickDatas.listSideKick.Find(row => row.sideKickId == passive.id)!.sideKickName
        select ($"{name}_Level{passive.level}", (double)passive.effect.value);

    /// <summary>
    /// A flatValue is quoted as it stands. Otherwise the value is a share that the text gives as a
    /// whole percentage without its sign, so -0.15 becomes 15. Rounding also takes away what
    /// floating point adds to the product.
    /// </summary>
    private static IEnumerable<(string Key, double Figure)> Mounts() =>
        from rune in JArray.Parse(Content.ReadText("data/mount_runes.json")!)
        from change in rune["changes"]!
        select (
            (string)rune["description"]!,
            (double?)change["flatValue"] ?? Math.Round(Math.Abs((double)change["value"]!) * 100)
        );

    /// <summary>
    /// A sign in front is not part of the match, so "-15%" and "+15%" both give 15.
    /// </summary>
    [GeneratedRegex(@"[0-9]+([.,][0-9]+)?")]
    private static partial Regex Figure();

    /// <summary>A placeholder or a tag.</summary>
    [GeneratedRegex(@"\{[^{}]*\}|<[^<>]+>")]
    private static partial Regex Mark();
}
