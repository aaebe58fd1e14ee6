/*
 * Hands the shared hub builder the turkey look, a tab that holds the hunt board and wires it into
 * the hub, and the tickets page.
 */
namespace kwb.UI.LiveOpsLottery;

public sealed class TurkeyHub : LiveOpsGeneralPanel
{
    [Template("Popups/TurkeyHub")]
    private static Node Build() =>
        Build<TurkeyHub>(
            SeasonLook.Turkey,
            hub =>
                new(
                    "SEASON_TAB_HUNT",
                    TabItem.TabType.Lottery,
                    HuntingTurkeyController.Build(out hub.huntingTurkeyController),
                    new()
                ),
            hub => hub.TicketsPage()
        );
}
