/*
 * Lays the given cards out in a row and collects the card components found under it, so that a
 * board can reach them as one list.
 */
namespace kwb.UI.LiveOpsLottery.Lottery;

/// <summary>A row of a board's cards.</summary>
public sealed class CardGroup : Component
{
    public List<LiveOpsGeneralLotteryCard> cards = [];

    public static Node Build(out CardGroup group, IEnumerable<Node> cards) =>
        Ui.Piece(
            out group,
            made =>
            {
                var row = Ui.Row([.. cards]).Gap(8).Hug();
                made.cards = row.GetAllInChildren<LiveOpsGeneralLotteryCard>();
                return row;
            }
        );
}
