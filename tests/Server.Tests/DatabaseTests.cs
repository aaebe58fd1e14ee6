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
        database.Execute("PRAGMA max_page_count = 1");
        player.FirstVersion = new string('x', 50_000);

        Assert.Contains("disk is full", Assert.Throws<UnusableDataException>(() => Save()).Message);
        Assert.Equal("kept", players.Latest().FirstVersion);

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
        for (int i = 0; i < 100; i++)
            await Send(
                "POST consume",
                """{"type":"Gold","amount":1}""",
                [("x-access-token", Token), ("idempotency-key", $"{i}")]
            );

        string copy = Directory.CreateDirectory(Path.Combine(Folder, "copy")).FullName;
        File.Copy(Path.Combine(Folder, "server.db"), Path.Combine(copy, "server.db"));
        using var rescued = GameServer.Start(new() { DataFolder = copy });

        Assert.InRange(gold - rescued.ReadPlayer().Wallet[Currency.Gold], 90, 100);
    }

    [Fact]
    public async Task ALostDeviceLeadsBackToAPlayerWhoIsAlone()
    {
        string player = $"{(await LogIn())["id"]}";
        for (int devices = 1; devices <= 2; devices++)
        {
            Server.Dispose();
            GameServer.Start(new() { DataFolder = Folder, HasLostDevice = true }).Dispose();
            Start();
            Assert.Equal(devices == 1, $"{(await LogIn($"new{devices}"))["id"]}" == player);
            await LogIn($"guest{devices}");
        }
    }

    /// <summary>The hash stands in the table and in its index, so both copies have their turn.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public async Task AFlippedBitInAnAccountsHashCostsItsPlayerNothing(int copy)
    {
        string player = $"{(await LogIn())["id"]}";
        Server.Dispose();
        string path = Path.Combine(Folder, "server.db");
        byte[] file = File.ReadAllBytes(path);
        byte[] hash = Encoding.ASCII.GetBytes(Digest.Sha256("device"));
        int at = -1;
        for (int i = 0; i <= copy; i++)
            at += 1 + file.AsSpan(at + 1).IndexOf(hash);
        file[at + 20] ^= 1;
        File.WriteAllBytes(path, file);

        Start();

        Assert.Equal(player, $"{(await LogIn())["id"]}");
        Assert.NotEqual(player, $"{(await LogIn("another"))["id"]}");
    }

    [Fact]
    public async Task WhileAnotherProgramLocksTheDatabaseEverybodyHearsOfItSoon()
    {
        await LogIn();
        using var other = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=false");
        other.Open();
        using (other.BeginTransaction())
        {
            long start = Stopwatch.GetTimestamp();
            var replies = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Send("POST play_main_stage")));

            Assert.All(replies, reply => Assert.Equal(507, reply.Status));
            Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 9);
        }
        await Data("POST play_main_stage");
    }

    [Fact]
    public void OnlyItsOwnerReadsTheDatabase()
    {
        if (OperatingSystem.IsWindows())
            return;
        foreach (string file in Directory.GetFiles(Folder, "server.db*"))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task AStageWithoutWavesIsNamedToTheHost()
    {
        await LogIn();
        Server.SetTable("leveldata_townmod", """{"stages":[{"stage_id":7}]}""");
        Assert.Equal(507, (await Send("GET reward_stage_v2")).Status);
        Assert.Contains("leveldata_townmod.json lacks stage", Assert.Single(Damage).Message);
    }

    [Theory]
    [InlineData("players", "last_login")]
    [InlineData("tokens", "kind")]
    public async Task ADamagedColumnNameIsNamedToTheHost(string table, string column)
    {
        await LogIn();
        using (var database = new Database(Folder))
            database.Execute($"ALTER TABLE {table} RENAME COLUMN {column} TO damaged");

        await Send("POST login_ulmo", $$"""{"ulmoToken":"{{(await GuestGrant())["accessToken"]}}"}""");

        Assert.Contains("server.db is damaged", Damage[0].Message);
    }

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
        Assert.Equal(state, database.First("SELECT state FROM players", row => row.GetString(0)));
    }
}
