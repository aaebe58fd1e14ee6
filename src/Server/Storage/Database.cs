using System.Data;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Duskmere.Server;

/// <summary>The SQLite file. Transactions run one after another, so no request sees another half done.</summary>
internal sealed class Database : IDisposable
{
    private const string FileName = "server.db",
        InMemory = ":memory:";

    /// <summary>
    /// The write-ahead log is folded into the file at this many pages, every few requests. SQLite drops a damaged log
    /// without a word, so it must never hold much.
    /// </summary>
    private const int LogPages = 32;

    /// <summary>How long another program may hold the file before a request gives up.</summary>
    private const int LockSeconds = 3;

    /// <summary>Milliseconds between tries to use a file that is held.</summary>
    private const int HeldPause = 10;

    /// <summary>Entry n takes the schema from version n to n + 1. Add to the end; never edit an entry.</summary>
    private static readonly string[] Migrations =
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
        """
            CREATE TABLE receipts (
                id INTEGER PRIMARY KEY, account INTEGER NOT NULL, hash TEXT NOT NULL UNIQUE, answer BLOB NOT NULL);
            CREATE INDEX receipts_by_account ON receipts (account);
            """,
        "CREATE TABLE server (id TEXT NOT NULL)",
    ];

    private readonly string path;
    private readonly SqliteConnection connection;
    private readonly Lock gate = new();

    public Database(string? folder)
    {
        path = folder == null ? InMemory : Path.GetFullPath(Path.Combine(folder, FileName));
        connection = Connect(path, SqliteOpenMode.ReadWriteCreate);
        try
        {
            bool hasDamagedIndex = folder != null && !CreateOrInspect(folder);
            KeepPrivate();
            Patiently(() => Open(hasDamagedIndex));
        }
        catch (Exception problem)
        {
            connection.Dispose();
            // The statements up to here are sound, so it is the schema that is not.
            if (problem is SqliteException { SqliteErrorCode: SQLITE_ERROR })
                throw Damaged(problem);
            if (Explain(problem) is { } explained)
                throw explained;
            throw;
        }
    }

    public static void LoadLibrary()
    {
        using var scratch = Connect(InMemory, SqliteOpenMode.Memory);
        Ask(scratch, "SELECT 1");
    }

    public UnusableDataException Damaged(Exception? cause = null) =>
        new(
            $"The saved game in {path} is damaged, and has been left as it is. "
                + "Restore its folder from a backup, or move the whole folder away to start afresh.",
            cause
        );

    public UnusableDataException TooNew() =>
        new(
            $"The saved game in {path} was written by a newer version of the game, and has been left as it is. "
                + "Update the game to carry on with it."
        );

    /// <summary>Commits what <paramref name="work"/> did before returning; if it throws, nothing of it stays.</summary>
    public T Transact<T>(Func<T> work) =>
        Look(() =>
        {
            using var transaction = connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            return result;
        });

    /// <summary>For reading alone, which waits for no other program.</summary>
    public T Look<T>(Func<T> read)
    {
        lock (gate)
        {
            try
            {
                return read();
            }
            catch (SqliteException problem) when (Explain(problem) is { } explained)
            {
                throw explained;
            }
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

    public List<T> All<T>(string sql, Func<SqliteDataReader, T> read, params object[] values)
    {
        using var command = Command(sql, values);
        using var rows = command.ExecuteReader();
        List<T> found = [];
        while (rows.Read())
            found.Add(read(rows));
        return found;
    }

    public void Dispose()
    {
        lock (gate)
            connection.Dispose();
    }

    private void Open(bool hasDamagedIndex)
    {
        // SQLite makes do with reading a file that is held, for as long as it has it open.
        connection.Close();
        connection.Open();
        if (hasDamagedIndex)
            RebuildIndexes();
        Execute($"PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = {LogPages}");
        // It always writes, so a folder that is full or read-only is found out here.
        Transact(() =>
        {
            int version = Migrate();
            if (path != InMemory)
                CompareNames();
            return version;
        });
    }

    /// <summary>On Windows a scanner or a backup may have a file open, which can then be neither moved nor written.</summary>
    private static void Patiently(Action step)
    {
        for (int waited = 0; ; waited += HeldPause)
        {
            try
            {
                step();
                return;
            }
            catch (Exception problem) when (waited < LockSeconds * 1000 && MayBeHeld(problem.InnerException ?? problem))
            {
                Thread.Sleep(HeldPause);
            }
        }

        static bool MayBeHeld(Exception problem) =>
            OperatingSystem.IsWindows()
            && problem is IOException or SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN };
    }

    private static SqliteConnection Connect(string path, SqliteOpenMode mode) =>
        new(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Mode = mode,
                Pooling = false,
                DefaultTimeout = LockSeconds,
            }.ToString()
        );

    /// <returns>False if the tables are sound, but an index is not.</returns>
    private bool CreateOrInspect(string folder)
    {
        var file = new FileInfo(path);
        // SQLite would take an emptied or lost file for a new one, and delete the log that is left of it.
        if (file.Exists ? file.Length == 0 : new FileInfo(path + "-wal") is { Exists: true, Length: > 0 })
            throw Damaged();
        if (file.Exists)
            return Inspect();

        // Made under another name, so that a crash or a full disk never leaves an empty file under this one.
        Directory.CreateDirectory(folder);
        string draft = path + ".new";
        File.Delete(draft);
        using (var maker = Connect(draft, SqliteOpenMode.ReadWriteCreate))
            Ask(maker, "PRAGMA journal_mode = WAL");
        Patiently(() => File.Move(draft, path));
        return true;
    }

    /// <summary>It holds all that a player owns. SQLite makes the files beside it in its likeness.</summary>
    private void KeepPrivate()
    {
        foreach (string name in new[] { path, path + "-wal", path + "-shm" })
        {
            if (!OperatingSystem.IsWindows() && File.Exists(name))
                File.SetUnixFileMode(name, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
    }

    /// <summary>Only reads: a connection that may write would fold the write-ahead log into a damaged file as it closes.</summary>
    private bool Inspect()
    {
        try
        {
            using var reader = Connect(path, SqliteOpenMode.ReadOnly);
            if (Ask(reader, "PRAGMA integrity_check(1)") is "ok")
                return true;
            // The quick one leaves out whether the indexes agree with their tables.
            return Ask(reader, "PRAGMA quick_check(1)") is "ok" ? false : throw Damaged();
        }
        catch (SqliteException problem) when (problem.SqliteErrorCode is not (SQLITE_CORRUPT or SQLITE_NOTADB))
        {
            // Anything else, such as a journal left by a crash, is for the writing connection to deal with.
            return true;
        }
    }

    /// <summary>An index holds nothing of its own. Left as it is, it would hide a player, who would then start afresh.</summary>
    private void RebuildIndexes()
    {
        try
        {
            Execute("REINDEX");
        }
        catch (SqliteException problem) when (problem.SqliteErrorCode == SQLITE_CONSTRAINT)
        {
            throw Damaged(problem);
        }
    }

    private static object? Ask(SqliteConnection connection, string sql)
    {
        if (connection.State != ConnectionState.Open)
            connection.Open();
        using var command = new SqliteCommand(sql, connection);
        return command.ExecuteScalar();
    }

    /// <summary>Null for a problem that is the server's own bug.</summary>
    private UnusableDataException? Explain(Exception problem) =>
        problem switch
        {
            SqliteException { SqliteErrorCode: SQLITE_CORRUPT or SQLITE_NOTADB } => Damaged(problem),
            SqliteException { SqliteErrorCode: SQLITE_BUSY } => CannotSave(
                "another program is using it",
                problem,
                isLockout: true
            ),
            SqliteException { SqliteErrorCode: SQLITE_FULL or SQLITE_IOERR or SQLITE_READONLY or SQLITE_CANTOPEN }
            or IOException
            or UnauthorizedAccessException => CannotSave("the disk is full or the folder is read-only", problem),
            _ => null,
        };

    private UnusableDataException CannotSave(string why, Exception cause, bool isLockout = false) =>
        new($"The game cannot be saved to {path}: {why}. What was saved before is safe.", cause)
        {
            MayPass = true,
            IsLockout = isLockout,
        };

    private SqliteCommand Command(string sql, object[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }

    /// <summary>A table or column that has lost its name would later look like a bug of the query that asks for it.</summary>
    private void CompareNames()
    {
        using var sound = new Database(null);
        if (sound.Names().Except(Names()).Any())
            throw Damaged();
    }

    private List<string> Names() =>
        All(
            "SELECT t.name || '.' || c.name FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table'",
            row => row.GetString(0)
        );

    private int Migrate()
    {
        int version = First("PRAGMA user_version", row => row.GetInt32(0));
        if (version > Migrations.Length)
            throw TooNew();
        if (version < 0 || (version == 0 && First("SELECT 1 FROM sqlite_schema", _ => true)))
            throw Damaged();
        foreach (string migration in Migrations[version..])
            Execute(migration);
        Execute($"PRAGMA user_version = {Migrations.Length}");
        return Migrations.Length;
    }
}
