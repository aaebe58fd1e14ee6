namespace kwb;

/// <summary>Lists the parts that fit a slot, the finest first and spare ones before worn, and puts the chosen one there.</summary>
public sealed class EquipGadgetPopup : Panel
{
    public Node techPartContent = null!,
        noneHint = null!;

    private int slotSelect;

    public List<TabTechPartInfo> Rows { get; private set; } = [];

    public void Show(int slot)
    {
        slotSelect = slot;
        Fill();
        Show();
    }

    private void Fill()
    {
        Rows = techPartContent.ShowEach(
            TechParts
                .OfType(TechPartRules.TypeOfSlot(slotSelect))
                .OrderByDescending(part => (part.current_rarity, !part.IsWorn)),
            (TabTechPartInfo row, Gadget part) => row.SetDataTabTechPartInfo(part, slotSelect, Equip)
        );
        noneHint.SetActive(Rows is []);
        // To move a part leaves its slot empty, and a spare may be poorer than the part that it would replace.
        gamepadDefaultSelectable = TechParts.HasBetterFor(slotSelect)
            ? Rows.Find(row => !row.tile.thisGadget.IsWorn)!.equipBtn
            : closeButton;
    }

    private void Equip(Gadget part) => TechPartPanel.Instance.Equip(this, part, slotSelect, Fill);

    public static Node Build() =>
        Ui.Popup<EquipGadgetPopup>(
            "PART_EQUIP_TITLE",
            popup =>
                Ui.List(out popup.techPartContent, 1145, TabTechPartInfo.Build(), popup.noneHint = Ui.Body("PART_NONE"))
                    .InLanes(),
            tone: Tone.Primary,
            columns: 2
        );
}
