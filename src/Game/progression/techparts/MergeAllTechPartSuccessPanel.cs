namespace kwb.UI.TechPart.Merge;

/// <summary>The parts that merging all has made, after a swirl of some of the plainest that are left.</summary>
public sealed class MergeAllTechPartSuccessPanel : MergeAllShow
{
    private const float TileSize = 176;

    public Node _items = null!;

    public void SetData(List<Gadget> parts, Rarity highestRarity)
    {
        var pool = TechParts.Owned.FindAll(part => part.current_rarity == Rarity.Normal);
        foreach (var swirler in _fakeItem.Take(pool.Count))
            swirler.Node.GetInChildren<ItemTechPart>(includeInactive: true)!.SetDataTechPart(Chance.Pick(pool));
        var tiles = _items.ShowEach(
            parts.OrderByDescending(part => part.current_rarity),
            (ItemTechPart tile, Gadget part) => tile.SetDataTechPart(part)
        );
        MergeAnim(pool.Count, tiles.ConvertAll(tile => tile.Node.GetOrAdd<Group>()), highestRarity);
    }

    public static Node Build() =>
        Ui.Overlay<MergeAllTechPartSuccessPanel>(panel =>
            panel.Stage(
                Tile,
                panel._items = Ui.Grid(5, TileSize, TileSize, Tile()).Set<GridLayout>(grid => grid.Ragged = true)
            )
        );

    private static Node Tile() => ItemTechPart.Build(out _, TileSize);
}
