/*
 * Shows the single part that a merge has made, beside the stat it had one rarity lower.
 * MergeGadgetPanel calls ShowMergeSuccess, which fills the tile and labels from the new part and
 * the catalogue, plays the sound and only then opens the panel.
 */
namespace kwb;

/// <summary>The part that one merge has made, with what it has gained.</summary>
public sealed class MergeGadgetSuccessPanel : Panel
{
    public ItemTechPart itemTechPart = null!;
    public Label oldValueTexrt = null!,
        currentValueText = null!,
        descriptionText = null!;

    public void ShowMergeSuccess(Gadget part)
    {
        itemTechPart.SetDataTechPart(part);
        (currentValueText.Text, descriptionText.Text) = ($"{part.Bonus}", part.Gain);
        // Gain is empty where the new rarity brings only a higher figure, and the line is then
        // hidden.
        descriptionText.Node.SetActive(part.Gain is not "");
        // The old figure comes from the catalogue entry one rarity below. Without such an entry,
        // only the name of the stat is shown, with no number.
        oldValueTexrt.Text = TechParts.Entry(part.itemID, part.current_rarity - 1)?.StatText ?? part.StatName;
        AudioManager.Instance.PlaySound(SoundName.Equip_Combine);
        Show();
    }

    public static Node Build() =>
        Ui.Overlay<MergeGadgetSuccessPanel>(panel =>
                Ui.Layer(
                    Ui.Stack(900, 900, Ui.Rays(900), ItemTechPart.Build(out panel.itemTechPart, 320).PopsIn())
                        .At(Spot.Centre, 0, 220),
                    Ui.Ribbon("PART_MERGED", Tone.Gold).At(Spot.Centre, 0, 620),
                    Ui.Plate(
                            Ui.Column(
                                    Ui.Growth(out panel.oldValueTexrt, out panel.currentValueText),
                                    Ui.Small(out panel.descriptionText).Light()
                                )
                                .Gap(20)
                        )
                        .Width(800)
                        .At(Spot.Centre, 0, -260),
                    Ui.TapAnywhere(out panel.closeButton)
                )
            )
            .OnDarkGround();
}
