using Microsoft.Data.Sqlite;

namespace Duskmere.Server;

/// <summary>The SQLite file. Transactions run one after another, so no request sees another half done.</summary>
sealed class Database : IDisposable
{
    const string FileName = "server.db";

    /// <summary>Entry n takes the schema from version n to n + 1. Add to the end; never edit an entry.</summary>
    static readonly string[] Migrations =
    [
        """
            CREATE TABLE accounts (id INTEGER PRIMARY KEY, device_hash TEXT NOT NULL UNIQUE);
            CREATE TABLE players (
                account INTEGER PRIMARY KEY REFERENCES accounts, last_login INTEGER NOT NULL, state TEXT NOT NULL);
            CREATE TABLE tokens (
                hash TEXT PRIMARY KEY, kind INTEGER NOT NULL, account INTEGER NOT NULL REFERENCES accounts,
                expires_at INTEGER NOT NULL);
            CREATE INDEX tokens_by_account ON tokens (account, kind);
            """,
    ];

    readonly SqliteConnection connection;
    readonly Lock gate = new();

    public Database(string? folder)
    {
        string source =
            folder == null ? ":memory:" : Path.Combine(Directory.CreateDirectory(folder).FullName, FileName);
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString()
        );
        connection.Open();
        Execute("PRAGMA journal_mode = WAL");
        Transact(Migrate);
    }

    /// <summary>Commits what <paramref name="work"/> did before returning; if it throws, nothing of it stays.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (gate)
        {
            using var transaction = connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    /// <summary>Runs a statement whose $1, $2… stand for <paramref name="values"/>.</summary>
    public void Execute(string sql, params object[] values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    /// <summary>The first row of a query, or the default when there is none.</summary>
    public T? First<T>(string sql, Func<SqliteDataReader, T> read, params object[] values)
    {
        using var command = Command(sql, values);
        using var rows = command.ExecuteReader();
        return rows.Read() ? read(rows) : default;
    }

    public void Dispose()
    {
        lock (gate)
            connection.Dispose();
    }

    SqliteCommand Command(string sql, object[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }

    int Migrate()
    {
        int version = First("PRAGMA user_version", row => row.GetInt32(0));
        if (version > Migrations.Length)
            throw new InvalidOperationException($"{connection.DataSource} was written by a newer version of the game.");
        foreach (string migration in Migrations[version..])
            Execute(migration);
        Execute($"PRAGMA user_version = {Migrations.Length}");
        return Migrations.Length;
    }
}
