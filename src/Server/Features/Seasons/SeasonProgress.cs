namespace Duskmere.Server;

/// <summary>All that a player has done and holds in one season.</summary>
public sealed class SeasonProgress
{
    /// <summary>Tokens and tickets.</summary>
    public Counts<ResourceType> Purse = [];

    /// <summary>Done during the days of play.</summary>
    public Counts<Deed> Deeds = [];
    public HashSet<int> MissionsClaimed = [];

    /// <summary>Those of them that were claimed after the days of play.</summary>
    public HashSet<int> MissionsClaimedLate = [];

    /// <summary>Sign-in days that were opened early.</summary>
    public int DaysBought;
    public bool HasPass;
    public HashSet<int> FreeDaysClaimed = [];
    public HashSet<int> MegaDaysClaimed = [];

    /// <summary>Those of them that were claimed after the days of play.</summary>
    public HashSet<int> FreeDaysClaimedLate = [];
    public HashSet<int> MegaDaysClaimedLate = [];
    public Counts<int> Trades = [];
    public Counts<int> Packs = [];
    public BingoBoard Bingo = new();
    public HuntBoard Hunt = new();
}

public sealed partial class Player
{
    public Recurring<SeasonProgress> Season = new();
}
