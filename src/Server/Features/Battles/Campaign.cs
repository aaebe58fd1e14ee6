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

    /// <summary>The pickups reported last, until the battle moves on. It tells the resend of a report without an id.</summary>
    public DropReceipt? LastDrop;

    /// <summary>What pickups have brought since the last wave that was won.</summary>
    public Counts<Currency> DropsPaid = [];

    /// <summary>What the pickups reported last were paid, to answer their resend with.</summary>
    public Counts<Currency> LastDropPaid = [];

    /// <summary>The digest of the id of the pickups reported last.</summary>
    public string LastClaim = "";

    /// <summary>Until it is claimed.</summary>
    public EndBonus? EndBonus;

    /// <summary>The furthest chapter that is open, counted from 1.</summary>
    public int Chapter => StageIds.ChapterOf(Current);

    public StageRecord RecordOf(int stageId) => Records.GetValueOrDefault(stageId) ?? (Records[stageId] = new());

    public bool HasWon(int stageId) => Records.GetValueOrDefault(stageId)?.Wins > 0;

    public bool IsOpen(int stageId) => stageId >= StageIds.First && stageId <= Current;
}

public sealed partial class Player
{
    public Campaign Campaign = new();
}
