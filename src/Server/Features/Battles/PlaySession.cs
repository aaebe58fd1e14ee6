using kwb.Manager;

namespace Duskmere.Server;

/// <summary>One paid entry into battle. The player may change stage within it, so it holds a run for each.</summary>
public sealed class PlaySession
{
    public string Id = "";
    public PlayMode Mode;
    public Dictionary<int, StageRun> Runs = [];

    /// <summary>It was opened in the middle of a run, so its first report may be of any wave.</summary>
    public bool TakesOver;
}
