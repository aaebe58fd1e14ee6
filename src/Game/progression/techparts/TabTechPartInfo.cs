/*
 * Shows one part as a row with a button that puts it into the slot being filled. The row sends
 * nothing itself: SetDataTabTechPartInfo stores the caller's callback, and a tap hands it the part
 * that the tile then holds.
 */
namespace kwb;

/// <summary>A part in the list from which a slot is filled.</summary>
public sealed class TabTechPartInfo : Component
{
    public ItemTechPart tile = null!;
    public Image typeIcon = null!;
    public Label nameText = null!,
        valueText = null!,
        equipText = null!;
    public Button equipBtn = null!;

    private Action<Gadget>? equip;

    /// <param name="slot">The one that is being filled.</param>
    public void SetDataTabTechPartInfo(Gadget part, int slot, Action<Gadget> equip)
    {
        // Kept in a field because the listener is added once, in OnCreate; filling the row again
        // swaps the callback without adding a second listener.
        this.equip = equip;
        tile.SetDataTechPart(part);
        tile.equippedOb.SetActive(part.IsWorn);
        // Hidden only for the part already in this slot. For slot 0, a spare part (Slot is null)
        // offers to be equipped, and one in slot 3 offers to be moved.
        equipBtn.Node.SetActive(part.Slot != slot);
        equipBtn.SetTone(part.IsWorn ? Tone.Neutral : Tone.Confirm);
        LOCHelper.SetLOCTextAndFontByKey(equipText, part.IsWorn ? "PART_MOVE" : "PART_EQUIP");
        typeIcon.Sprite = ItemTechPart.TypeIconOf(part);
        (nameText.Text, valueText.Text) = (part.Name, LOCHelper.Format("PART_STAT_BONUS", part.StatName, part.Bonus));
    }

    protected override void OnCreate() => equipBtn.AddListener(() => equip?.Invoke(tile.thisGadget));

    public static Node Build() =>
        Ui.Piece<TabTechPartInfo>(row =>
            Ui.Well(
                    Ui.Row(
                        ItemTechPart.Build(out row.tile),
                        Ui.Column(
                                Ui.Heading(out row.nameText).TextScale(0.85f).Left(),
                                Ui.Row(Ui.Icon(out row.typeIcon, size: 52), Ui.Body(out row.valueText).Left()).Gap(10)
                            )
                            .Gap(4),
                        Ui.Button(out row.equipBtn, out row.equipText, Tone.Confirm).Compact()
                    )
                )
                .Pad(16)
        );
}
