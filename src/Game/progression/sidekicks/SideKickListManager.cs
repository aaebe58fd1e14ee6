namespace kwb;

/// <summary>The owned side-kicks, from which a slot is filled.</summary>
public sealed class SideKickListManager : SideKickView
{
    public Node holderItem = null!,
        nobodyHint = null!;

    /// <summary>Lies over the first tile, for the tutorial's hand.</summary>
    public Node handRoom = null!;

    public List<SideKickElement> listElement { get; private set; } = [];

    public void Redraw()
    {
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
                Ui.Card(
                        Ui.Heading("SIDEKICK_CHOOSE"),
                        list.nobodyHint = Ui.Body("SIDEKICK_NONE_OWNED"),
                        Ui.GridList(
                            out list.holderItem,
                            4,
                            SideKickElement.Size,
                            SideKickElement.Size,
                            0,
                            SideKickElement.Build(out _, isButton: true)
                        ),
                        list.handRoom = Ui.Stack(SideKickElement.Size, SideKickElement.Size).At(Spot.Top, -324, -110)
                    )
                    .Tall()
        );
}
