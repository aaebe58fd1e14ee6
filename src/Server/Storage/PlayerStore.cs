namespace Duskmere.Server;

/// <summary>Guest accounts, and each one's player as a JSON document.</summary>
/// <param name="isPrivate">See <see cref="ServerOptions.IsPrivate"/>.</param>
internal sealed class PlayerStore(Database database, bool isPrivate = false)
{
    /// <summary>
    /// By which a game knows these players' server again at another address. None while it is a game's own, since each of
    /// the servers that are made of copies of that needs another.
    /// </summary>
    public string? ServerId()
    {
        if (isPrivate)
            return null;
        database.Execute("INSERT INTO server SELECT $1 WHERE NOT EXISTS (SELECT 1 FROM server)", $"{Guid.NewGuid()}");
        return database.First("SELECT id FROM server", row => row.GetString(0));
    }

    /// <summary>The device's account, made at its first visit. The id is a guest's only secret, so it is kept hashed.</summary>
    public int AccountOfDevice(string deviceId)
    {
        string hash = Digest.Sha256(deviceId);
        if (FindAccount() is { } known)
            return known;
        // Either the game has lost its id, or the disk has damaged the hash. One of several might be the wrong player.
        if (isPrivate)
            database.Execute("UPDATE accounts SET device_hash = $1 WHERE (SELECT count(*) FROM accounts) = 1", hash);
        database.Execute("INSERT OR IGNORE INTO accounts (device_hash) VALUES ($1)", hash);
        return FindAccount()!.Value;

        int? FindAccount() =>
            database.First("SELECT id FROM accounts WHERE device_hash = $1", row => (int?)row.GetInt32(0), hash);
    }

    public Player? Find(int account) => Load("WHERE account = $1", account);

    public Player Latest() => FindLatest() ?? throw new InvalidOperationException("Nobody has logged in yet.");

    public Player? FindLatest() => Load("ORDER BY last_login DESC, account DESC LIMIT 1");

    public void Save(Player player) =>
        database.Execute(
            "INSERT INTO players VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET last_login = $2, state = $3 WHERE state <> $3",
            player.Account,
            player.LastLogin,
            WireJson.WriteFields(player)
        );

    private Player? Load(string filter, params object[] values) =>
        database.First($"SELECT state FROM players {filter}", row => Read(row.GetString(0)), values);

    /// <summary>A damaged document must never pass for a missing one: a new player would be saved over it.</summary>
    private Player Read(string state)
    {
        try
        {
            return (PlayerDocument.Read(state) ?? throw database.TooNew()) is { Account: > 0 } player
                ? player
                : throw database.Damaged();
        }
        catch (JsonException problem)
        {
            throw database.Damaged(problem);
        }
    }
}
