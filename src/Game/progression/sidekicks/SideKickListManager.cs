/*
 * Shows a row for each side-kick in the stored state and hands clicks to the camp's SetDataSlot.
 * The camp's ReloadData calls Redraw, and the camp also remembers which slot is being filled, so a
 * row needs to report nothing but its id.
 */
namespace kwb;

/// <summary>The owned side-kicks, from which a slot is filled.</summary>
public sealed class SideKickListManager : SideKickView
{
    public Node holderItem = null!,
        nobodyHint = null!;

    /// <summary>Lies over the end of the first row, for the tutorial's hand.</summary>
    public Node handRoom = null!;

    public List<SideKickElement> listElement { get; private set; } = [];

    public void Redraw()
    {
        // The list is replaced on each redraw, so a reference kept from before may be stale. The
        // callback is passed every time because filling a tile overwrites the old one.
        listElement = holderItem.ShowEach(
            OwnedSideKicks.State.SideKicks,
            (SideKickElement tile, SideKickDataLevel owned) =>
                tile.InitilizerData(owned.SideKickid, owned.level, Camp.sidekickMainScreen.SetDataSlot)
        );
        nobodyHint.SetActive(listElement is []);
    }

    public static Node Build(out SideKickListManager built) =>
        Ui.Piece(
            out built,
            list =>
                Ui.Column(
                        Ui.Card(
                                Ui.Heading("SIDEKICK_CHOOSE"),
                                list.nobodyHint = Ui.Body("SIDEKICK_NONE_OWNED"),
                                Ui.List(out list.holderItem, 0, SideKickElement.BuildRow()),
                                list.handRoom = Ui.Stack(SideKickElement.Size, SideKickElement.Size)
                                    .At(Spot.Top, 360, -110)
                            )
                            .Tall()
                    )
                    .Align(Spot.Top)
                    .Tall()
        );
}
