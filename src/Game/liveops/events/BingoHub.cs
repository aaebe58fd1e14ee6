/*
 * Builds the bingo season's hub, with the board on its first page and sign-in and missions sharing
 * the second.
 */
namespace kwb.UI.LiveOpsLottery;

public sealed class BingoHub : LiveOpsGeneralPanel
{
    [Template("Popups/BingoHub")]
    private static Node Build() =>
        Build<BingoHub>(
            SeasonLook.Bingo,
            hub =>
                new("SEASON_TAB_BINGO", TabItem.TabType.Lottery, LiveOpsGeneralLottery.Build(out hub.lottery), new()),
            hub => hub.TicketsPage()
        );
}
