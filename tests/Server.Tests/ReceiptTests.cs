/*
 * Checks that a request sent again under the same idempotency key gets its first answer and is not
 * carried out twice. Spend takes one gold under a given key, so the balance tells how many
 * requests took effect. Several tests restart the server or open its database directly, because
 * receipts must survive there together with the change they belong to.
 */
using System.Text;

namespace Duskmere.Server.Tests;

/// <summary>Requests that arrive twice, or at the same time.</summary>
public class ReceiptTests : ServerTest
{
    [Fact]
    public async Task ARepeatCostsNothingAfterARestartAndHoweverBusyOthersAre()
    {
        await LogIn();
        // The second login replaces Token, so the first player's is kept to go on with later.
        var (token, gold) = (Token, Balance(Currency.Gold));
        var first = await Spend("mine");
        await LogIn("neighbour");
        // The neighbour also uses the key "mine" and still pays for it, as keys count for each
        // player apart. He sends twice as many requests as are kept for one player.
        for (int i = 0; i < 2 * Receipts.Kept; i++)
            await Spend(i == 0 ? "mine" : $"{i}");
        Assert.Equal(gold - 2 * Receipts.Kept, Balance(Currency.Gold));

        Restart();
        Token = token;

        Assert.Equal(first, await Spend("mine"));
        // Only the first spend and this one were paid, so the repeat between them cost nothing.
        Assert.Equal(gold - 2, (int)(await Spend("another")).Json["data"]!["gold"]!);
        using var database = new Database(Folder);
        // The neighbour has filled his share, and the first player adds "mine" and "another".
        Assert.Equal(Receipts.Kept + 2, database.First("SELECT count(*) FROM receipts", row => row.GetInt32(0)));
    }

    [Fact]
    public async Task ARepeatedLoginKeepsItsSessionWhoseTokenIsNowhereOnDisk()
    {
        string body = $$"""{"ulmoToken":"{{(await GuestGrant())["accessToken"]}}"}""";
        var first = await Send("POST login_ulmo", body, [("idempotency-key", "key")]);
        Token = (string)first.Json["data"]!["jwt_token"]!;

        Restart();

        Assert.Equal(first, await Send("POST login_ulmo", body, [("idempotency-key", "key")]));
        await Data("GET profile");
        // The server is closed before its file is read. Latin1 turns each byte into one character,
        // so an ASCII token would be found anywhere among binary data.
        Server.Dispose();
        Assert.DoesNotContain(Token, File.ReadAllText(Path.Combine(Folder, "server.db"), Encoding.Latin1));
        Start();
    }

    [Fact]
    public async Task AChangeWhoseReceiptCannotBeKeptIsNotMade()
    {
        await LogIn();
        int gold = Balance(Currency.Gold);
        using var database = new Database(Folder);
        // The trigger makes storing the receipt fail, which must undo the spend as well. Once it
        // is dropped, the same key is served as new, and one gold is gone in all.
        database.Execute("CREATE TRIGGER jam BEFORE INSERT ON receipts BEGIN SELECT raise(ABORT, 'jammed'); END");
        Assert.NotEqual(200, (await Spend("key")).Status);

        database.Execute("DROP TRIGGER jam");
        await Spend("key");
        Assert.Equal(gold - 1, Balance(Currency.Gold));
    }

    /// <summary>Each crate's answer brings the profile with all items.</summary>
    [Fact]
    public async Task TheAnswersOfAPlayerWithHundredsOfItemsTakeLittleRoom()
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            for (int i = 0; i < 900; i++)
                player.Inventory.Add(2100001, Rarity.Normal).Level = 1 + i % 10;
        });

        // Each key is new, so each answer is stored. With 900 items in every profile, the database
        // must still stay within 4 MiB (4 << 20 bytes).
        for (int i = 0; i < 2 * Receipts.Kept; i++)
            await Send("POST profile", "{}", [("x-access-token", Token), ("idempotency-key", $"{i}")]);

        Assert.InRange(new FileInfo(Path.Combine(Folder, "server.db")).Length, 0, 4 << 20);
    }

    [Fact]
    public async Task ADatabaseFromBeforeReceiptsCarriesOn()
    {
        await LogIn();
        int gold = Balance(Currency.Gold);
        // Takes the database back to version 1 without the two tables, which the restart then has
        // to create anew.
        using (var database = new Database(Folder))
            database.Execute("DROP TABLE receipts; DROP TABLE server; PRAGMA user_version = 1");

        Restart();

        Assert.Equal(await Spend("key"), await Spend("key"));
        Assert.Equal(gold - 1, Balance(Currency.Gold));
    }

    [Fact]
    public void AnOlderReceiptIsStillRead()
    {
        const string Answer = """{"a":"ñ"}""";
        byte[] zipped = Convert.FromHexString("1F8B0800C992306B02FFAB564A54B2523ABC51A916006DF2C5320A000000");

        // A receipt may be plain UTF-8, zipped, or as Pack writes it now. The ñ takes two bytes
        // and shows up a wrong encoding.
        Assert.All(
            [Encoding.UTF8.GetBytes(Answer), zipped, Receipts.Pack(Answer)],
            packed => Assert.Equal(Answer, Receipts.Unpack(packed))
        );
    }

    /// <summary>
    /// Under one key all 40 requests are served but only one pays, which leaves 9 of 10 gold. Under
    /// 40 keys the gold lasts for ten, and the other thirty are refused.
    /// </summary>
    [Theory]
    [InlineData(1, 40, 9)]
    [InlineData(40, 10, 0)]
    public async Task RequestsAtTheSameTimeNeitherOverdrawNorPayTwice(int keys, int served, int left)
    {
        await LogIn();
        Server.EditPlayer(player => player.Wallet[Currency.Gold] = 10);

        var replies = await Task.WhenAll(Enumerable.Range(0, 40).Select(i => Spend($"{i % keys}")));

        Assert.Equal((served, left), (replies.Count(reply => reply.Status == 200), Balance(Currency.Gold)));
    }

    private Task<Reply> Spend(string key) =>
        Send("POST consume", """{"type":"Gold","amount":1}""", [("x-access-token", Token), ("idempotency-key", key)]);
}
