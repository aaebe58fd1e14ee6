namespace Duskmere.Server;

/// <summary>One paid entry into battle. The player may change stage within it, so it holds a run for each.</summary>
public sealed class PlaySession
{
    public string Id = "";
    public Dictionary<int, StageRun> Runs = [];
}
