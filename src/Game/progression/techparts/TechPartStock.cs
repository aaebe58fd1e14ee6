namespace kwb;

/// <summary>The parts that the player owns, the finest first, as far as a filter lets them through.</summary>
public sealed class TechPartStock : Component
{
    public TechPartFilter filter = null!;
    public Node contentTechPart = null!,
        noneHint = null!;

    public List<ItemTechPart> Tiles { get; private set; } = [];

    protected override void OnCreate() => filter.Chosen.Add(LoadGadget);

    public void LoadGadget()
    {
        Tiles = contentTechPart.ShowEach(
            TechParts.OfType(filter.Type).OrderByDescending(part => part.current_rarity),
            (ItemTechPart tile, Gadget part) =>
            {
                tile.SetDataTechPart(
                    part,
                    _ => TechPartPanel.Instance.techPartInfoPopup.Show(part, part.IsWorn, part.Slot ?? part.BestSlot)
                );
                tile.equippedOb.SetActive(part.IsWorn);
            }
        );
        noneHint.SetActive(Tiles is []);
    }

    /// <summary>A hollow full of tiles, with a word for when there are none.</summary>
    public static Node Shelf(out Node content, out Node noneHint, float height = 0) =>
        Ui.Well(
                Ui.GridList(out content, 0, 150, 150, height, ItemTechPart.Build(out _, 150, isButton: true)),
                noneHint = Ui.Body("PART_NONE").Fill(40)
            )
            .Pad(12);

    /// <param name="height">That of the shelf; 0 for what the parent has to spare.</param>
    public static Node Build(out TechPartStock built, float height = 0) =>
        Ui.Piece(
            out built,
            stock =>
            {
                var shelf = Shelf(out stock.contentTechPart, out stock.noneHint, height);
                var column = Ui.Column(TechPartFilter.Build(out stock.filter), height > 0 ? shelf : shelf.Tall());
                return height > 0 ? column : column.Tall();
            }
        );
}
