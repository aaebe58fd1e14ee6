namespace kwb;

/// <summary>The part that one merge has made, with what it has gained.</summary>
public sealed class MergeGadgetSuccessPanel : Panel
{
    public ItemTechPart itemTechPart = null!;
    public Label typeText = null!,
        oldValueTexrt = null!,
        currentValueText = null!,
        descriptionText = null!;

    public void ShowMergeSuccess(Gadget part)
    {
        itemTechPart.SetDataTechPart(part);
        (typeText.Text, currentValueText.Text, descriptionText.Text) = (part.StatName, $"{part.Bonus}", part.Gain);
        oldValueTexrt.Text = $"{TechParts.Entry(part.itemID, part.current_rarity - 1)?.Bonus}";
        AudioManager.Instance.PlaySound(SoundName.Equip_Combine);
        Show();
    }

    public static Node Build() =>
        Ui.Overlay<MergeGadgetSuccessPanel>(panel =>
            Ui.Layer(
                Ui.Backdrop().Tinted(Theme.Shade),
                Ui.Column(
                        Ui.Ribbon("PART_MERGED"),
                        Ui.Stack(520, 520, Ui.Rays(720), ItemTechPart.Build(out panel.itemTechPart, 300).PopsIn()),
                        Ui.Card(
                                Ui.Row(
                                    Ui.Heading(out panel.typeText),
                                    Ui.Heading(out panel.oldValueTexrt),
                                    Ui.Icon("Icons/ArrowRight", 60),
                                    Ui.Heading(out panel.currentValueText).Tinted(Theme.Good)
                                ),
                                Ui.Body(out panel.descriptionText)
                            )
                            .Width(820)
                    )
                    .At(Spot.Centre, 0, 100),
                Ui.TapAnywhere(out panel.closeButton)
            )
        );
}
