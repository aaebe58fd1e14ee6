/*
 * Fills the swirling tiles with parts that went in and the grid with the parts made, finest first,
 * then hands both counts and rarity to MergeAnim.
 */
namespace kwb.UI.TechPart.Merge;

/// <summary>The parts that merging all has made, after a swirl of some that went into them.</summary>
public sealed class MergeAllTechPartSuccessPanel : MergeAllShow
{
    private const float TileSize = 176;

    public Node _items = null!;

    /// <param name="merged">What went in.</param>
    public void SetData(List<Gadget> merged, List<Gadget> parts, Rarity highestRarity)
    {
        // No more swirlers are filled than parts went in, so an empty list is never picked from.
        // Each pick is separate, and one part may appear twice.
        foreach (var swirler in _fakeItem.Take(merged.Count))
            swirler.Node.GetInChildren<ItemTechPart>(includeInactive: true)!.SetDataTechPart(Chance.Pick(merged));
        var tiles = _items.ShowEach(
            parts.OrderByDescending(part => part.current_rarity),
            (ItemTechPart tile, Gadget part) => tile.SetDataTechPart(part)
        );
        // Tiles can be shown again, so a Group already there is reused.
        MergeAnim(merged.Count, tiles.ConvertAll(tile => tile.Node.GetOrAdd<Group>()), highestRarity);
    }

    public static Node Build() =>
        Ui.Overlay<MergeAllTechPartSuccessPanel>(panel =>
                panel.Stage(
                    Tile,
                    panel._items = Ui.Grid(5, TileSize, TileSize, Tile()).Set<GridLayout>(grid => grid.Ragged = true)
                )
            )
            .OnDarkGround();

    private static Node Tile() => ItemTechPart.Build(out _, TileSize);
}
