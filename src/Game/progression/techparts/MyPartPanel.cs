namespace kwb;

/// <summary>All the parts that the player owns, the finest first.</summary>
public sealed class MyPartPanel : Panel
{
    public TechPartFilter filter = null!;
    public Node contentTechPart = null!,
        noneHint = null!;

    public List<ItemTechPart> Tiles { get; private set; } = [];

    public override void Show()
    {
        base.Show();
        filter.Choose(TechParts.AnyType);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        filter.Chosen.Add(LoadGadget);
    }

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
    public static Node Shelf(out Node content, out Node noneHint, float height) =>
        Ui.Well(
                Ui.GridList(out content, 5, 150, 150, height, ItemTechPart.Build(out _, 150, isButton: true)),
                noneHint = Ui.Body("PART_NONE").Fill(40)
            )
            .Pad(12);

    public static Node Build() =>
        Ui.Popup<MyPartPanel>(
            "PART_MINE",
            panel =>
                Ui.Column(
                    TechPartFilter.Build(out panel.filter),
                    Shelf(out panel.contentTechPart, out panel.noneHint, 900)
                ),
            tone: Tone.Primary
        );
}
