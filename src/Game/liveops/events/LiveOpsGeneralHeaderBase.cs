/*
 * Shows a page's countdown and the player's holdings, read from the hub that owns the page. Build
 * creates the controls and attaches this component to their row, so it must run before SetUp;
 * ShowCounts then refreshes the figures alone when only the holdings change.
 */
namespace kwb.UI.LiveOpsLottery.HeaderLiveOps;

/// <summary>The top of a hub's page: its time left, and the player's tokens and tickets.</summary>
public class LiveOpsGeneralHeaderBase : Component
{
    public SeasonTimer timer = null!;
    public Label tokenCount = null!;
    public Label? ticketCount;
    public Node tokens = null!;
    public Node? tickets;

    protected LiveOpsGeneralPanel masterPanel = null!;

    /// <param name="endsAt">Unix seconds.</param>
    public virtual void SetUp(long endsAt, LiveOpsGeneralPanel master)
    {
        (timer.endsAt, timer.claimsEndAt, masterPanel) = (endsAt, master.currentData.EventEnd, master);
        ShowCounts();
    }

    public void ShowCounts()
    {
        tokenCount.Text = $"x{masterPanel.totalToken}";
        ticketCount?.Text = $"x{masterPanel.totalTicket}";
    }

    public Node Build(SeasonLook look)
    {
        var row = Ui.Row(
            SeasonTimer.Build(out timer),
            Ui.Spacer(0).Wide(),
            tokens = Ui.Pill(out tokenCount, out var token, width: 210)
        );
        token.Sprite = LiveOpsHelper.LoadLiveOpsTokenIcon((int)look.Type);
        // A season without a ticket picture gets no ticket pill, and tickets and ticketCount stay
        // null.
        if (LiveOpsHelper.LoadLiveOpsTicketIcon((int)look.Type) is { } picture)
        {
            row.With(tickets = Ui.Pill(out ticketCount, out var ticket, width: 190));
            ticket.Sprite = picture;
        }
        return row.Named("Header").With(this);
    }
}
