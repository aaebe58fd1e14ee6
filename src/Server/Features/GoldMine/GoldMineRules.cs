namespace Duskmere.Server;

/// <summary>content/server/gold_mine.json.</summary>
public sealed class GoldMineRules
{
    /// <summary>The last of them takes a video.</summary>
    public int PlaysPerDay;

    /// <summary>
    /// The most that one play brings, since only the client sees the finds. Gold is for each wave reached, and grows with
    /// the player's chapter.
    /// </summary>
    public Counts<MineFind> Most = [];
}
