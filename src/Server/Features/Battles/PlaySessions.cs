using kwb.Manager;

namespace Duskmere.Server;

/// <summary>A player's latest play sessions. Each mode keeps its own, so none pushes out the saved battle's.</summary>
public sealed class PlaySessions
{
    private const int KeptPerMode = 8;

    /// <summary>Oldest first.</summary>
    public List<PlaySession> Kept = [];

    [JsonProperty]
    private int opened;

    public PlaySession? Find(string? id) => Kept.Find(session => session.Id == id);

    public PlaySession? Latest(PlayMode mode) => Kept.FindLast(session => session.Mode == mode);

    public PlaySession Open(PlayMode mode, int account)
    {
        if (Kept.FindAll(session => session.Mode == mode) is { Count: >= KeptPerMode } full)
            Kept.Remove(full[0]);
        Kept.Add(new() { Id = $"{account}_{++opened}", Mode = mode });
        return Kept[^1];
    }
}

public sealed partial class Player
{
    public PlaySessions Sessions = new();
}
