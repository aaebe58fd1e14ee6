namespace Duskmere.Server;

/// <summary>A player's way through the main stages.</summary>
public sealed class Campaign
{
    /// <summary>The furthest stage that is open.</summary>
    public int Current = StageIds.First;
    public int Selected = StageIds.First;
    public Dictionary<int, StageRecord> Records = [];

    /// <summary>Chapter chests open in order, so their number says which.</summary>
    public int ChestsOpened;

    /// <summary>The latest play sessions, oldest first. A saved battle resumes its session after a restart.</summary>
    public List<PlaySession> Sessions = [];
    public int SessionCount;

    /// <summary>The pickups reported last, until the battle moves on. It tells the resend of a report without an id.</summary>
    public DropReceipt? LastDrop;

    /// <summary>What pickups have brought since the last wave that was won.</summary>
    public Counts<Currency> DropsPaid = [];

    /// <summary>The digest of the id of the pickups reported last.</summary>
    public string LastClaim = "";

    public StageRecord RecordOf(int stageId) => Records.GetValueOrDefault(stageId) ?? (Records[stageId] = new());

    public bool IsOpen(int stageId) => stageId >= StageIds.First && stageId <= Current;
}

/// <summary>How the player has done on one stage.</summary>
public sealed class StageRecord
{
    public int Wins;
    public int Losses;

    /// <summary>The highest wave that was won.</summary>
    public int BestWave;
}

/// <summary>One paid entry into battle. The player may change stage within it, so it holds a run for each.</summary>
public sealed class PlaySession
{
    public string Id = "";
    public Dictionary<int, StageRun> Runs = [];
}

/// <summary>What one run through a stage has been paid, so that a repeated report pays nothing.</summary>
public sealed class StageRun
{
    public HashSet<int> PaidWaves = [];

    /// <summary>The waves held that a defeat has paid for.</summary>
    public int ConsoledWaves;
    public bool Won;
    public bool WasFirstWin;
}

/// <summary>A report of pickups, and when it came.</summary>
public sealed record DropReceipt(int Wood, int Gems, int Gold, long At);
