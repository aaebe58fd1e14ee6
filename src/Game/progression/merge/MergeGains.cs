/*
 * Sets an item's present values beside those of its MergePreview, and hides the lines for which
 * the preview has nothing.
 */
namespace kwb.UI;

/// <summary>The lines that say what a merge brings: the level cap, the main stat and a new effect.</summary>
public sealed class MergeGains : Component
{
    public Label levelTxt = null!,
        newLevelTxt = null!,
        hpTxt = null!,
        newHpTxt = null!,
        newEffectTxt = null!;
    public Node statLine = null!,
        effectLine = null!;

    /// <summary>
    /// The preview must be made from this same target, as the old level cap is read from the target
    /// and the new one from the preview.
    /// </summary>
    public void SetData(EquipmentData target, MergePreview next)
    {
        levelTxt.Text = LOCHelper.Format(
            "MERGE_LABELLED",
            LOCHelper.GetLOCText("MENU_EQUIP_MAX_LEVEL"),
            target.maxLevel
        );
        newLevelTxt.Text = $"{next.Item.maxLevel}";
        statLine.SetActive(next.Stat is not null);
        // The pattern fails on a null Stat. The last value is the whole new stat, not the
        // difference: gear with 100 plus 20 from levels, and 150 in the next rarity's row, shows
        // 120 and 170.
        if (next.Stat is var (name, old, gained))
            (hpTxt.Text, newHpTxt.Text) = (LOCHelper.Format("MERGE_LABELLED", name, old), $"{gained}");
        // An empty Effect means that the merge unlocks none.
        effectLine.SetActive(next.Effect != "");
        newEffectTxt.Text = next.Effect;
    }

    public static Node Build(out MergeGains gains) =>
        Ui.Piece(
            out gains,
            made =>
                Ui.Column(
                        Ui.Growth(out made.levelTxt, out made.newLevelTxt),
                        made.statLine = Ui.Growth(out made.hpTxt, out made.newHpTxt),
                        made.effectLine = Ui.Column(
                                Ui.Chip("MENU_EQUIP_UNLOCK_SKILL", Tone.Epic),
                                Ui.Small(out made.newEffectTxt).Light()
                            )
                            .Gap(4)
                    )
                    .Gap(8)
        );
}
