namespace kwb.UI;

/// <summary>Takes the stock's place while a building waits for its slot, and points up at the slots.</summary>
public sealed class SlotChoice : Component
{
    /// <summary>Holds the slots that may be tapped.</summary>
    private Node row = null!;

    /// <param name="slots">The tiles in them; null ends the choice.</param>
    public void PointAt(IReadOnlyList<Component>? slots)
    {
        if (slots is [var tile, ..])
            row = tile.Node.Parent!.Parent!;
        Node.SetActive(slots is not null);
    }

    protected override void OnEnable() => OnFrame();

    /// <summary>A wide window has the slots of other kinds beside them.</summary>
    protected override void OnFrame()
    {
        var isWide = Node.GetInParents<BroadPlace>()!.Columns > 1;
        Node.Position = Node.Position.WithX((isWide ? row : Node.Parent!).Position.X);
    }

    public static Node Build(out SlotChoice choice, Node tile, out Label hint, out Button cancelBtn) =>
        Ui.Column(
                Ui.Icon("Icons/ArrowUp", 96).Bobbing(),
                Ui.Stack(300, 300, Ui.Rays(420), tile.At(Spot.Centre)),
                Ui.Body(out hint).Light(),
                Ui.Button(out cancelBtn, "BUILDING_TAB_CANCEL", "Icons/Back", Tone.Neutral).Means(Role.WayBack)
            )
            .Width(TabScreen.Width)
            .Tall()
            .Align(Spot.Centre)
            .With(new SlotChoice(), out choice)
            .Hidden();
}
