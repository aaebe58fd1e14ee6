namespace Duskmere.Server;

/// <summary>content/server/sidekick_chests.json.</summary>
public sealed class SideKickChestTable
{
    /// <summary>A chest is opened by video, or else with keys or gems.</summary>
    public sealed record Chest(int Id, string Name, int Draws, int VideosPerDay, int Gems, int Keys);

    /// <summary>The percentages of a Common, a Rare and an Epic side-kick. Any other draw gives tokens.</summary>
    /// <param name="From">The draws that reach this level.</param>
    public sealed record Odds(int From, int Common, int Rare, int Epic, int Tokens);

    public List<Chest> Chests = [];
    public List<Odds> Levels = [];

    public static SideKickChestTable Of(GameTables tables) => tables.Get<SideKickChestTable>("sidekick_chests");

    public int LevelAfter(int draws) => Levels.Count(level => level.From <= draws);

    /// <summary>The draws from the start of a level to the next; 0 at the last.</summary>
    public int LengthOf(int level) => level < Levels.Count ? Levels[level].From - Levels[level - 1].From : 0;

    [TableRule("sidekick_chests", "three chests, and levels from 0 draws whose odds add up to 100 at most")]
    private static bool IsSound(GameTables tables) =>
        Of(tables) is { Chests: [not null, not null, not null], Levels: [{ From: 0 }, ..] levels }
        && tables.Each(levels, odds => odds is { Tokens: >= 0 } && odds.Common + odds.Rare + odds.Epic <= 100);
}
