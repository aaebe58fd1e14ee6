using Microsoft.Data.Sqlite;

namespace Duskmere.Server;

/// <summary>Guest accounts, and each one's player as a JSON document.</summary>
internal sealed class PlayerStore(Database database)
{
    /// <summary>Two hashes that differ in no more letters than these are one, of which the disk has damaged a copy.</summary>
    private const int MostDamagedLetters = 2;

    /// <summary>The device's account, made at its first visit. The id is a guest's only secret, so it is kept hashed.</summary>
    public int AccountOfDevice(string deviceId)
    {
        string hash = Digest.Sha256(deviceId);
        if (FindAccount() is { } known)
            return known;
        if (NearTo(hash).Find(IsNear) is (> 0 and var id, _))
            database.Execute("UPDATE accounts SET device_hash = $1 WHERE id = $2", hash, id);
        else
            database.Execute(
                """
                UPDATE accounts SET device_hash = $1 WHERE device_hash = '';
                INSERT OR IGNORE INTO accounts (device_hash) VALUES ($1)
                """,
                hash
            );
        return FindAccount()!.Value;

        int? FindAccount() =>
            database.First("SELECT id FROM accounts WHERE device_hash = $1", row => (int?)row.GetInt32(0), hash);

        bool IsNear((int, string Hash) account) =>
            account.Hash.Length == hash.Length
            && account.Hash.Zip(hash).Count(pair => pair.First != pair.Second) <= MostDamagedLetters;
    }

    /// <summary>Leaves the account to the next device that is not known. One of several might go to the wrong player.</summary>
    public void FreeOnlyAccount() =>
        database.Execute("UPDATE accounts SET device_hash = '' WHERE (SELECT count(*) FROM accounts) = 1");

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

    /// <summary>Those that have a third in common, which the damaged letters cannot all spoil. Comparing all takes too long.</summary>
    private List<(int Id, string Hash)> NearTo(string hash) =>
        database.All(
            """
            SELECT id, device_hash FROM accounts WHERE substr(device_hash, 1, 21) = substr($1, 1, 21)
                OR substr(device_hash, 22, 21) = substr($1, 22, 21) OR substr(device_hash, 43) = substr($1, 43)
            """,
            ReadAccount,
            hash
        );

    private static (int Id, string Hash) ReadAccount(SqliteDataReader row) => (row.GetInt32(0), row.GetString(1));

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
