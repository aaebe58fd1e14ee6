/*
 * Makes one sample for each chapter by code, as a mark could name only one. Each also carries a
 * Lint that runs the Overlaps check on the town, letting one second pass after each change of
 * window.
 */
namespace Duskmere.Playtest;

/// <summary>Every chapter's first morning.</summary>
internal static class MorningSamples
{
    /// <summary>
    /// Chapters are written with two digits, so chapter 3 is "Morning/03" and ordering by name
    /// keeps them in sequence.
    /// </summary>
    public static IEnumerable<Sample> All =>
        Enumerable
            .Range(1, DrivenGame.PackagedTables.Stages.Count)
            .Select(chapter => new Sample(
                $"Morning/{chapter:00}",
                Settle: 3,
                game => Begin(game, chapter),
                game => Overlaps.In(game, () => game.RunFor(1))
            ));

    private static void Begin(DrivenGame game, int chapter)
    {
        game.StartBattle(StageIds.OfChapter(chapter));
        // Its offers would cover the town.
        game.Lobby.popupQueue.Enabled = false;
    }
}
