namespace Duskmere.Server;

/// <summary>How far a player is with one chapter's trials.</summary>
public sealed class TrialRecord
{
    /// <summary>They open in order, so their number says which.</summary>
    public int Won;

    /// <summary>The difficulty levels, from 1, whose rewards were taken.</summary>
    public HashSet<int> Claimed = [];
}

public sealed partial class Player
{
    /// <summary>By stage id.</summary>
    public Dictionary<int, TrialRecord> Trials = [];
}
