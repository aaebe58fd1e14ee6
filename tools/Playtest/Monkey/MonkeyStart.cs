namespace Duskmere.Playtest;

/// <summary>Where in the campaign a run begins, and with what.</summary>
internal static class MonkeyStart
{
    /// <summary>From this chapter on, every feature is open.</summary>
    private static int FirstLate => DrivenGame.PackagedTables.FeatureChapters.Values.Max();

    /// <summary>
    /// Even seeds start late, with every feature open. Of the odd ones every other is a fresh install, and the rest stride
    /// through the chapters between, since the campaign is longer than a run.
    /// </summary>
    public static int ChapterOf(Arguments arguments)
    {
        var seed = Math.Abs(arguments.Number("--seed", 1));
        var chapter = (seed % 4) switch
        {
            1 => 1,
            3 => 3 + seed / 4 * 3 % (FirstLate - 3),
            _ => FirstLate + seed / 2 % (DrivenGame.PackagedTables.Stages.Count + 1 - FirstLate),
        };
        return arguments.Number("--from", chapter);
    }

    /// <summary>Every third seed meets the ends of battles, to which the usual run hardly gets: chapters last one night.</summary>
    public static bool IsAboutEnds(Arguments arguments) =>
        arguments.Has("--ends") || arguments.Number("--seed", 1) % 3 == 0;

    public static void Prepare(DrivenGame game, int chapter, Random random)
    {
        game.SkipToChapter(chapter);
        var luck = new Random(random.Next());
        game.Server.EditNewPlayers(player =>
        {
            // What opens with this chapter has yet to be announced, and its gifts given.
            foreach (var (feature, opensIn) in game.Server.Tables.FeatureChapters)
                if (opensIn == chapter)
                    player.Features.Remove(feature);
            if (chapter < FirstLate)
                return;
            Hoard.Give(player, game.Server.Tables, luck);
            // A day or two into the week's campaigns: the later ones are for who plays on several days of it.
            var week = Period.Week(game.Calendar.GetUtcNow().ToUnixTimeSeconds());
            player.CampaignWeek.In(week).FirstDay = player.DaysPlayed - 1 - (int)(week.Number % 2);
        });
    }
}
