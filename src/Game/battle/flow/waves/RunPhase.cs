namespace KWB.Building;

/// <summary>Where a run stands. It is night from <see cref="Night"/> to <see cref="Lost"/>.</summary>
public enum RunPhase
{
    /// <summary>The town is being raised for the first day that the scene shows.</summary>
    Opening,

    /// <summary>The same after a defeat, whose wave gets a new morning.</summary>
    Reopening,
    Day,

    /// <summary>Neither won nor lost yet.</summary>
    Night,
    Won,

    /// <summary>Nothing can undo the won night any more, so who leaves comes back to the next morning.</summary>
    Paid,

    /// <summary>The main base has fallen, and the wave waits for its next try.</summary>
    Lost,

    /// <summary>The stage is won: the day after its last night has begun, or the meteor has brought all down.</summary>
    Victory,
}
