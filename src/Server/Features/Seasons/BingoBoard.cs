/*
 * Runs a player's bingo board for a season. Play either flips one random closed card for a ticket
 * or, once enough lines are won, deals a new board. Deal shuffles which table reward lies at each
 * place and line, and Opened alone decides which cards are open and which lines are won. View and
 * Flip both deal first if there is no board yet, since TileAt and PrizeOf look rewards up through
 * Tiles and Prizes.
 */
namespace Duskmere.Server;

/// <summary>A player's bingo cards. Places are numbered row by row.</summary>
public sealed class BingoBoard
{
    private const int Places = BingoLine.Size * BingoLine.Size;

    /// <summary>Which of the table's rewards lies at each place, and at the end of each line.</summary>
    public int[] Tiles = [];
    /// <summary>
    /// Indexed by the line's position in BingoLine.All; the value is an index into the season's
    /// table of prizes.
    /// </summary>
    public int[] Prizes = [];
    public HashSet<int> Opened = [];

    /// <summary>On all the boards of the season.</summary>
    public int Flips;

    internal int LinesWon => BingoLine.All.Count(IsWon);

    internal LiveOpsLotteryData View(RunningSeason season)
    {
        if (Tiles is [])
            Deal(season);
        return new()
        {
            CardItem = [.. Enumerable.Range(0, Places).Select(place => TileAt(season, place))],
            RewardItem = [.. BingoLine.All.Select((_, line) => PrizeOf(season, line))],
        };
    }

    /// <summary>Flips a card for a ticket; a board that has been won is dealt anew, for nothing.</summary>
    [Post("event_lottery/{id}")]
    private static LotteryFlipCardDataResponse Play(PlayerCall call)
    {
        var season = RunningSeason.Named(call).InPlay();
        if (season.Rules.Bingo is null)
            throw Refusal.NotNow("This season has no bingo.");
        var board = season.Progress.Bingo;
        var result = new LotteryFlipCardData { RewardItem = [], RewardLine = [] };
        // A won board makes this request a deal only: no ticket is spent and both reward lists
        // stay empty. The player needs another request to flip a card.
        if (board.LinesWon >= BingoLine.PerBoard)
            board.Deal(season);
        else
            board.Flip(season, result);
        (result.TotalRewardItem, result.TotalOpenItem) = (board.LinesWon, board.Flips);
        (result.LiveOpsEventGeneral, result.user) = (season.View(), call.Profile());
        return new() { data = result };
    }

    private void Flip(RunningSeason season, LotteryFlipCardData result)
    {
        // Spent before anything is drawn, so a throw here leaves the cards as they were.
        season.Progress.Purse.Spend(ResourceType.EventTicket, 1);
        if (Tiles is [])
            Deal(season);
        // Copied into an array before the card is opened. A lazy query would run after Opened has
        // changed and would miss the very lines this flip completes.
        int[] unwon = [.. Enumerable.Range(0, Prizes.Length).Where(line => !IsWon(BingoLine.All[line]))];
        // Only closed places are in the draw, so no ticket goes to a card that is already open.
        int place = season.Call.AnyOf([.. Enumerable.Range(0, Places).Except(Opened)]);
        Opened.Add(place);
        Flips++;
        result.OpenItem = TileAt(season, place);
        // One card can complete several lines at once, for example its row and its column, and
        // each of them pays its prize.
        result.RewardLine = [.. unwon.Where(line => IsWon(BingoLine.All[line])).Select(line => PrizeOf(season, line))];
        result.RewardItem = season.Call.Grant(
            result.RewardLine.Prepend(result.OpenItem).SelectMany(card => card.ItemList)
        );
    }

    /// <summary>
    /// Flips is left alone, because it counts across boards.
    /// </summary>
    private void Deal(RunningSeason season) =>
        (Tiles, Prizes, Opened) = (season.Call.Shuffled(Places), season.Call.Shuffled(BingoLine.All.Count), []);

    /// <summary>
    /// Turns a tile's coordinates into its place; TileAt does the reverse. With a size of 5, x 2
    /// and y 1 give place 7, and 7 gives back 7 % 5 = 2 and 7 / 5 = 1.
    /// </summary>
    private bool IsWon(BingoLine line) => line.Tiles.All(tile => Opened.Contains(tile.Y * BingoLine.Size + tile.X));

    private LiveOpsLotteryItemData TileAt(RunningSeason season, int place) =>
        Card(
            "tile",
            (place % BingoLine.Size, place / BingoLine.Size),
            Opened.Contains(place),
            season.Shown(season.Rules.Bingo!.Tiles[Tiles[place]])
        );

    private LiveOpsLotteryItemData PrizeOf(RunningSeason season, int line) =>
        Card(
            "line",
            BingoLine.All[line].Prize,
            IsWon(BingoLine.All[line]),
            season.Shown(season.Rules.Bingo!.Prizes[Prizes[line]])
        );

    /// <summary>
    /// One flag serves as both arguments of Status, because a card or line is paid in the flip that
    /// opens it and never waits for a claim.
    /// </summary>
    private static LiveOpsLotteryItemData Card(
        string tier,
        (int X, int Y) at,
        bool isOpen,
        List<BaseRewardData> rewards
    ) =>
        new()
        {
            Tier = tier,
            x = at.X,
            y = at.Y,
            Status = SeasonViews.Status(isOpen, isOpen),
            ItemList = rewards,
        };
}
