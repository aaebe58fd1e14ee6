/*
 * Shows a part's rarity, stat and effect lines, with buttons that fit whether it is worn. Show
 * notes the slot and picks the buttons, then Present fills the popup and opens it. Equipping is
 * left to TechPartPanel.Equip and replacing to the equip popup, both with the slot noted in Show.
 * Taking off is sent from here, and its outcome is read from the refreshed profile.
 */
namespace kwb;

/// <summary>One part in full. A worn one can be taken off or replaced here, and a spare one put on.</summary>
public sealed class TechPartInfoPopup : Panel
{
    public ItemTechPart tile = null!;
    public Image rarityContent = null!,
        iconType = null!;
    public Label rarityText = null!,
        nameTechPart = null!,
        typeText = null!,
        valueText = null!;
    public Node contentDescriptions = null!,
        actions = null!;
    public Button unequipBtn = null!,
        replaceBtn = null!,
        equipBtn = null!;

    private int slotReplace;

    private static TechPartPanel Workshop => TechPartPanel.Instance;

    /// <param name="slot">The one that it is in, or would go into.</param>
    public void Show(Gadget part, bool isEquip, int slot)
    {
        slotReplace = slot;
        Array.ForEach([unequipBtn, replaceBtn], button => button.Node.SetActive(isEquip));
        equipBtn.Node.SetActive(!isEquip);
        // The close button is the gamepad default when putting the spare part on would bring no
        // finer rarity. A part of the same rarity as the worn one is not finer, so it gets that
        // default; for an empty slot any part is finer, so it does not.
        gamepadDefaultSelectable = isEquip || part.IsFinerThan(TechParts.Worn[slot]) ? null : closeButton;
        Present(part, Enumerable.Range(0, part.techPartDescriptions?.Count ?? 0), isOwn: true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        unequipBtn.AddListener(Unequip);
        // Hide is passed as the failure step, so the popup closes whether the request succeeds or
        // not.
        equipBtn.AddListener(() => Workshop.Equip(this, tile.thisGadget, slotReplace, Hide));
        replaceBtn.AddListener(() =>
        {
            Hide();
            Workshop.equipGadgetPopup.Show(slotReplace);
        });
    }

    private void Present(Gadget part, IEnumerable<int> lines, bool isOwn)
    {
        var rarity = part.current_rarity;
        tile.SetDataTechPart(part);
        rarityContent.Color = EquipmentRarityHelper.GetColorByRarity(rarity);
        LOCHelper.SetTextAndLOCFont(rarityText, EquipmentRarityHelper.NameOf(rarity));
        LOCHelper.SetLOCTextAndFontByKey(typeText, part.IsAttack ? "PART_ATTACK" : "PART_DEFENSE");
        (nameTechPart.Text, iconType.Sprite) = (part.Name, ItemTechPart.TypeIconOf(part));
        valueText.Text = LOCHelper.Format("PART_STAT_BONUS", part.StatName, part.Bonus);
        contentDescriptions.ShowEach(
            lines,
            (PerkRow row, int line) =>
                row.Set(part.Unlocks(line) ? part.Line(line) : part.LockedLine(line), part.Unlocks(line))
        );
        actions.SetActive(isOwn);
        Show();
    }

    private void Unequip()
    {
        // Held in a local, so that the answer is settled for this part even if the tile has been
        // given another by then.
        var part = tile.thisGadget;
        this.SendChange<LoginDataResponse>(
            (done, failed) => Protocol_Set.Protocol_UnEquipGadget_Request(part._id, done, failed),
            _ => Settle(),
            Settle
        );

        // Runs after success and failure alike and goes by the profile: if the part is still worn
        // the popup stays open, otherwise it closes.
        void Settle()
        {
            Workshop.LoadDataTechPart();
            if (part.IsWorn)
                return;
            // Forgetting the part here lets TechPartPanel count it again the next time it is put
            // on.
            CRMManager.tempGadgetData.RemoveAll(counted => counted._id == part._id);
            Hide();
        }
    }

    public static Node Build() =>
        Ui.Popup<TechPartInfoPopup>(
            null,
            popup =>
                Ui.Column(
                    Ui.Row(
                            ItemTechPart.Build(out popup.tile, 240),
                            Ui.Column(
                                Ui.Row(
                                    Ui.Chip(out popup.rarityText).As(out popup.rarityContent),
                                    Ui.Body(out popup.typeText).Left()
                                ),
                                Ui.Row(Ui.Icon(out popup.iconType, size: 72), Ui.Heading(out popup.valueText).Left())
                            )
                        )
                        .Gap(40),
                    popup.contentDescriptions = Ui.Column(PerkRow.Build(out _, Ui.Icon("Icons/Star", 52))).Gap(10),
                    popup.actions = Ui.Row(
                        Ui.Button(out popup.unequipBtn, "PART_UNEQUIP", Tone.Neutral),
                        Ui.Button(out popup.replaceBtn, "PART_REPLACE"),
                        Ui.Button(out popup.equipBtn, "PART_EQUIP", Tone.Confirm)
                    )
                ),
            tone: Tone.Primary,
            heading: (popup, label) => popup.nameTechPart = label
        );

    // Nothing in the game calls what follows.

    private const int SkillLine = 1;

    /// <summary>Tells only of what the part does to its skill.</summary>
    public void ShowInfoBattle(Gadget part) => Present(part, [SkillLine], isOwn: false);
}
