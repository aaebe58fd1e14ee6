namespace Duskmere.Server;

/// <summary>
/// A request with a valid session token. What the endpoint does to <see cref="Player"/> is saved when it returns and
/// dropped when it throws, so it may spend first and check later.
/// </summary>
internal sealed class PlayerCall(
    World world,
    HttpRequest request,
    string body,
    IReadOnlyDictionary<string, string> segments,
    Player player,
    string token
) : Call(world, request, body, segments)
{
    private static readonly Action<PlayerCall>[] Upkeep = Hooks.All<UpkeepAttribute, Action<PlayerCall>>();

    public Player Player => player;
    public Wallet Wallet => player.Wallet;
    public string Token => token;

    /// <summary>When the request before this one came, by the clock of then.</summary>
    public long LastSeen { get; } = player.LastSeen;

    /// <summary>Brings the player up to the present.</summary>
    public void Begin()
    {
        Wallet.Changed = this.RecordBalance;
        this.FollowClock();
        this.OpenFeatures();
        foreach (var upkeep in Upkeep)
            upkeep(this);
        this.CountDay();
    }
}
