namespace Duskmere.Server;

/// <summary>What one run through a stage has been paid, so that a repeated report pays nothing.</summary>
public sealed class StageRun
{
    public HashSet<int> PaidWaves = [];

    /// <summary>The waves held that a defeat has paid for.</summary>
    public int ConsoledWaves;

    /// <summary>It has been lost or won, and counted as played.</summary>
    public bool Played;
    public bool Won;
    public bool WasFirstWin;
}
