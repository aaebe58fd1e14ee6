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
        Assert.Throws<UnusableDataException>(() => GameServer.Start(new() { DataFolder = Folder }));
        Assert.Equal(state, database.First("SELECT state FROM players", row => row.GetString(0)));
    }
}
