/*
 * Puts the server and its SQLite database through a full disk, a lost log, a lock held by another
 * program, renamed tables and broken player rows. Some tests use a Database without a folder; the
 * others work on server.db in the test's own folder, often by stopping the server or opening a
 * second connection. What they pin down is how trouble is reported, as UnusableDataException,
 * status 507 or an entry in Damage, and that stored data outlives it.
 */
using System.Diagnostics;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Duskmere.Server.Tests;

/// <summary>Trouble that comes while the server runs.</summary>
public class DatabaseTests : ServerTest
{
    [Fact]
    public void ADiskThatFillsUpFailsOnlyTheWriteThatDoesNotFit()
    {
        using var database = new Database(null);
        var players = new PlayerStore(database);
        var player = new Player { Account = players.AccountOfDevice("device"), FirstVersion = "kept" };
        players.Save(player);
        // SQLite does not lower this limit below the present size, so a value of 1 means that the
        // database cannot grow at all. The 50,000 characters set next need new pages and cannot
        // fit.
        database.Execute("PRAGMA max_page_count = 1");
        player.FirstVersion = new string('x', 50_000);

        Assert.Contains("disk is full", Assert.Throws<UnusableDataException>(() => Save()).Message);
        // The failed transaction left the earlier row as it was, and the same connection can still
        // read.
        Assert.Equal("kept", players.Latest().FirstVersion);

        // With room to grow, the very same save succeeds, so the failure has not left the database
        // unusable.
        database.Execute("PRAGMA max_page_count = 1000");
        Assert.Equal(player.FirstVersion, Save().FirstVersion);

        Player Save() =>
            database.Transact(() =>
            {
                players.Save(player);
                return players.Latest();
            });
    }

    [Fact]
    public async Task ALostWriteAheadLogCostsOnlyTheLastFewRequests()
    {
        await LogIn();
        int gold = Balance(Currency.Gold);
        // Each request spends one gold under a key of its own, so none is taken for a repeat and
        // the gold missing later equals the number of requests that were kept.
        for (int i = 0; i < 100; i++)
            await Send(
                "POST consume",
                """{"type":"Gold","amount":1}""",
                [("x-access-token", Token), ("idempotency-key", $"{i}")]
            );

        // Copies the main file while the server runs and leaves the write-ahead log behind. Only
        // what has been moved from the log into server.db survives, which must be at least 90 of
        // the 100 requests.
        string copy = Directory.CreateDirectory(Path.Combine(Folder, "copy")).FullName;
        File.Copy(Path.Combine(Folder, "server.db"), Path.Combine(copy, "server.db"));
        using var rescued = GameServer.Start(new() { DataFolder = copy });

        Assert.InRange(gold - rescued.ReadPlayer().Wallet[Currency.Gold], 90, 100);
    }

    [Fact]
    public async Task InAGamesOwnServerAPlayerWhoIsAloneIsKnownByWhateverDevice()
    {
        string player = $"{(await LogIn())["id"]}";
        Assert.Equal(player, await Return("lost"));

        Server.Dispose();
        // Alters the stored device hashes, so that the account has to be found by the player being
        // alone and not by its device. The server is stopped first.
        using (var database = new Database(Folder))
            database.Execute("UPDATE accounts SET device_hash = replace(device_hash, 'a', 'b')");
        Start();
        Assert.Equal(player, await Return("lost"));

        // Nobody could tell which of two is meant.
        string guest = $"{(await LogIn("guest"))["id"]}";
        Assert.DoesNotContain(await Return("stranger"), new[] { player, guest });

        // Logs in from the given device on a private server and returns the player's id. The
        // server running at the call is disposed of, so one must have been started before.
        async Task<string> Return(string device)
        {
            Server.Dispose();
            Start(isPrivate: true);
            string id = $"{(await LogIn(device))["id"]}";
            Restart();
            return id;
        }
    }

    [Fact]
    public async Task WhileAnotherProgramLocksTheDatabaseEverybodyHearsOfItSoon()
    {
        await LogIn();
        // Without pooling, disposing the connection really closes the file.
        using var other = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=false");
        other.Open();
        // BeginTransaction takes the write lock at once by default, so every write by the server
        // has to wait until this block ends.
        using (other.BeginTransaction())
        {
            long start = Stopwatch.GetTimestamp();
            var replies = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Send("POST play_main_stage")));

            Assert.All(replies, reply => Assert.Equal(507, reply.Status));
            // Ten requests are sent together. If they waited for the lock one after another, a
            // wait of one second each would already exceed the limit of 9.
            Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 9);
        }
        await Data("POST play_main_stage");
    }

    [Fact]
    public void OnlyItsOwnerReadsTheDatabase()
    {
        if (OperatingSystem.IsWindows())
            return;
        // The pattern also catches the files that SQLite keeps beside the database, such as its
        // log, which hold player data too.
        foreach (string file in Directory.GetFiles(Folder, "server.db*"))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task AStageWithoutWavesIsNamedToTheHost()
    {
        await LogIn();
        // The replacement table has a single stage and gives it no waves, so the route cannot work
        // out its chests. The player gets 507, while the host's message names the file.
        Server.SetTable("leveldata_townmod", """{"stages":[{"stage_id":7}]}""");
        Assert.Equal(507, (await Send("GET reward_stage_v2")).Status);
        Assert.Contains("leveldata_townmod.json lacks stage", Assert.Single(Damage).Message);
    }

    [Theory]
    [InlineData("players", "RENAME COLUMN last_login TO damaged")]
    [InlineData("tokens", "RENAME TO damaged")]
    public void ADamagedNameIsFoundAtTheStart(string table, string damage)
    {
        // The server must let go of the database before its schema is changed. One case loses a
        // column and the other a whole table, and both must be noticed at the start and not at the
        // first query.
        Server.Dispose();
        using (var database = new Database(Folder))
            database.Execute($"ALTER TABLE {table} {damage}");

        Assert.Contains(
            "server.db is damaged",
            Assert.Throws<UnusableDataException>(() => GameServer.Start(new() { DataFolder = Folder })).Message
        );
    }

    [Fact]
    public void AFaultyQueryIsABugAndNoDamage()
    {
        using var database = new Database(null);
        // Assert.Throws accepts only the exact type, so this fails if a mistake in the SQL were
        // ever wrapped as UnusableDataException.
        Assert.Throws<SqliteException>(() => database.Look(() => database.All("SELECT nothing", row => row[0])));
    }

    /// <summary>
    /// The three states are JSON that breaks off, JSON that holds null, and a valid object that
    /// lacks every field.
    /// </summary>
    [Theory]
    [InlineData("{\"Account\":1,\"Wal")]
    [InlineData("null")]
    [InlineData("{}")]
    public async Task ADamagedPlayerIsNotReplacedByANewOne(string state)
    {
        await LogIn();
        using var database = new Database(Folder);
        database.Execute("UPDATE players SET state = $1", state);

        var login = await Send("POST login_ulmo", $$"""{"ulmoToken":"{{(await GuestGrant())["accessToken"]}}"}""");

        Assert.Equal(507, login.Status);
        Assert.Contains("server.db is damaged", Assert.Single(Damage).Message);
        Assert.Throws<UnusableDataException>(() => GameServer.Start(new() { DataFolder = Folder }));
        // Neither the failed login nor the failed start may overwrite the row, so that a host can
        // still repair it.
        Assert.Equal(state, database.First("SELECT state FROM players", row => row.GetString(0)));
    }
}
