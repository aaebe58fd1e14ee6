/*
 * Plays the digging game through its routes: a client posts its whole board, pays shovels for the
 * rocks it has opened, claims their contents and ends the board. BoardOf and ClaimOf build those
 * bodies, and InitializeAsync logs in and unlocks the feature before each test. The server keeps
 * the board between posts, so the order of posts within a test matters.
 */
namespace Duskmere.Server.Tests;

public class DigTests : ServerTest, IAsyncLifetime
{
    private const string GoldLine = """{"content":"Gold","item_id":2400003,"value":25}""";

    public static Rock Gold => new(ResourceType.Gold, ItemIds.Gold, default, Rarity.Normal, 25);

    /// <summary>Gold under every rock, but for an area bomb under the first; the last has the large reward.</summary>
    public static string BoardOf(int[] opened, int[]? used = null, string line = GoldLine)
    {
        var ids = Enumerable.Range(0, DigGrid.Rocks);
        var rocks = ids.Select(id => $$"""{"item":{{(id == 0 ? """{"item_id":242000001,"value":0}""" : line)}}}""");
        // A rock is 2 when used, 1 when opened and 0 when closed. Used wins, so a fired bomb need
        // not be listed as opened too.
        var statuses = ids.Select(id =>
            used?.Contains(id) == true ? 2
            : opened.Contains(id) ? 1
            : 0
        );
        return $$"""{"rarity":1,"x":29,"y":0,"board":[{{string.Join(',', rocks)}}],"board_status":[{{string.Join(',', statuses)}}]}""";
    }

    /// <summary>
    /// The tag is the MD5 of each line's item id and value, joined without separators and followed
    /// by "dig". Two rocks of 25 give the text "240000325240000325dig".
    /// </summary>
    public static string ClaimOf(int rocks, int value = 25)
    {
        string tag = Digest.Md5(string.Concat(Enumerable.Repeat($"2400003{value}", rocks)) + "dig");
        return $$"""{"md5":"{{tag}}","rarity":1,"item_list":[{{string.Join(',', Enumerable.Repeat(GoldLine.Replace("25", $"{value}"), rocks))}}]}""";
    }

    public async Task InitializeAsync()
    {
        await LogIn();
        Server.EditPlayer(player =>
            player.Features[GameFeatureUnlock.UNLOCK_HIDDEN_TREASURE] = GameFeatureStatus.UNLOCK
        );
    }

    public Task DisposeAsync() => Task.CompletedTask;

    [Fact]
    public async Task OnlyClosedRocksFromTheTableMakeABoard()
    {
        Assert.True((bool)(await Post(BoardOf([3])))["isNewBoard"]!);
        // A value that the table lacks is refused with 404 and does not displace the stored board,
        // which is why the next post is not a new one.
        Assert.Equal(
            404,
            (await Send("POST hidden_treasure_board", BoardOf([], line: GoldLine.Replace("25", "9999")))).Status
        );
        Assert.False((bool)(await Post(BoardOf([])))["isNewBoard"]!);
    }

    [Fact]
    public async Task BoardsNeverHoldMoreShovelsThanTheyCostForLong()
    {
        const string ShovelLine = """{"content":"Shovel_currency","item_id":2400046,"value":2}""";
        string[] rocks = BoardOf([]).Split(GoldLine);
        // Cuts the board at its gold lines and joins the pieces with shovel and gold lines in
        // turn. Every other gold line thus becomes two shovels, about one for each rock dug.
        string lucky = string.Join(GoldLine, rocks.Chunk(2).Select(pair => string.Join(ShovelLine, pair)));
        await Post(lucky);
        await Post(BoardOf([29]));
        // Ending with an empty claim closes the first lucky board. A second one straight after is
        // refused, while an ordinary board is still accepted.
        await Data("POST end_hidden_treasure", ClaimOf(rocks: 0));
        Assert.Equal(400, (await Send("POST hidden_treasure_board", lucky)).Status);
        await Post(BoardOf([]));
    }

    [Fact]
    public async Task ARockCostsAShovelOnceUnlessAFiredBombReachesIt()
    {
        await Post(BoardOf([]));
        // A bomb cannot be dug up and fired in one post, so its neighbour is paid for.
        Assert.Equal(58, (int)(await Post(BoardOf([1], used: [0])))["shovel"]!);
        // Rocks 5 and 6 open for nothing because the bomb under rock 0 has been fired and reaches
        // them. Rock 7 lies outside its reach and costs one shovel, from 58 to 57.
        Assert.Equal(58, (int)(await Post(BoardOf([1, 5, 6], used: [0])))["shovel"]!);
        Assert.Equal(57, (int)(await Post(BoardOf([7])))["shovel"]!);
        // A post that leaves rocks out closes none of them: the answer still shows everything
        // opened so far.
        Assert.Equal([2, 1, 0, 0, 0, 1, 1, 1], (await Post(BoardOf([])))["board_status"]!.Values<int>().Take(8));
    }

    [Fact]
    public async Task ARightTagGetsNothingForAClosedUsedOrInventedRock()
    {
        await Post(BoardOf([]));
        await Post(BoardOf([2]));
        // Only rock 2 is open, and it holds 25 gold. Each tag below matches its own list, so a
        // refusal comes from what is claimed and not from a wrong tag. The balance may rise by 25
        // just once.
        int gold = Balance(Currency.Gold);

        Assert.Equal(409, (await Send("POST claim_hidden_treasure_cell", ClaimOf(rocks: 2))).Status);
        Assert.Equal(409, (await Send("POST claim_hidden_treasure_cell", ClaimOf(rocks: 1, value: 80))).Status);
        Assert.Equal(409, (await Send("POST end_hidden_treasure", ClaimOf(rocks: 1))).Status);
        await Data("POST claim_hidden_treasure_cell", ClaimOf(rocks: 1));
        Assert.Equal(409, (await Send("POST claim_hidden_treasure_cell", ClaimOf(rocks: 1))).Status);

        Assert.Equal(gold + 25, Balance(Currency.Gold));
    }

    private Task<JToken> Post(string board) => Data("POST hidden_treasure_board", board);
}
