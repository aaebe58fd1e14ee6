namespace kwb.UI;

/// <summary>Takes the stock's place while a building waits for its slot, and points at the slots.</summary>
public sealed class SlotChoice : Component
{
    /// <summary>The arrows to slots above it, and beside it in a wide window.</summary>
    public Node up = null!,
        left = null!;

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame()
    {
        var isBeside = Node.GetInParents<BroadPlace>()!.Columns > 1;
        up.SetActive(!isBeside);
        left.SetActive(isBeside);
    }

    public static Node Build(Node tile, out Label hint, out Button cancelBtn) =>
        Ui.Column(
                Ui.Icon("Icons/ArrowUp", 96).Bobbing().As(out Node up),
                Ui.Stack(
                    300,
                    300,
                    Ui.Rays(420),
                    tile.At(Spot.Centre),
                    Ui.Icon("Icons/ArrowUp", 96)
                        .Turned(90)
                        .With(new Sway { reach = new Vector2(14, 0) })
                        .On(Spot.Left, -100)
                        .As(out Node left)
                ),
                Ui.Body(out hint).Light(),
                Ui.Button(out cancelBtn, "BUILDING_TAB_CANCEL", "Icons/Back", Tone.Neutral).Means(Role.WayBack)
            )
            .Tall()
            .Align(Spot.Centre)
            .With(new SlotChoice { up = up, left = left })
            .Hidden();
}
