/*
 * Fills a grid with one row for each trade and keeps the rows in items. SetData treats a null list
 * as empty and leaves out trades without items, because a row reads the first item unchecked.
 */
namespace kwb.UI.LiveOpsLottery.ExChange;

/// <summary>What a season's tokens buy.</summary>
public sealed class LiveOpsGeneralExchange : Component
{
    public Node content = null!;

    public List<LiveOpsGeneralExchangeItem> items { get; private set; } = [];

    public void SetData(LiveOpsGeneralPanel master, List<LiveOpsExchangeItemData>? datas) =>
        items = content.ShowEach(
            datas?.Where(trade => trade.Items is [_, ..]) ?? [],
            (LiveOpsGeneralExchangeItem row, LiveOpsExchangeItemData trade) => row.SetData(master, trade)
        );

    public static Node Build(out LiveOpsGeneralExchange list) =>
        Ui.Piece(
            out list,
            made => Ui.GridList(out made.content, 3, 296, 372, 0, LiveOpsGeneralExchangeItem.Build().Hidden())
        );
}
