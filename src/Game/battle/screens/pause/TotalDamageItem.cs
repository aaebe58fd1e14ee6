/*
 * Shows one skill's part of the damage as a bar and a percentage, beside its icon and name. Build
 * makes the row hidden, and SetSkillData works out the share from the skill generator's totals,
 * fills the row and shows it.
 */
namespace kwb.UI;

/// <summary>One skill's row of the damage report.</summary>
public sealed class TotalDamageItem : Component
{
    public Image icon = null!,
        percentProcess = null!;
    public Label skillNameTxt = null!,
        percentTxt = null!;
    public Node evoPanel = null!;

    public static Node Build() =>
        Ui.Piece<TotalDamageItem>(row =>
            Ui.Well(
                    Ui.Row(
                        Ui.IconFrame(out row.icon, size: 120).With(row.evoPanel = Ui.Highlight(Tone.Danger)),
                        Ui.Column(
                                Ui.Heading(out row.skillNameTxt).TextScale(0.8f).Left(),
                                Ui.Bar(out row.percentProcess, out row.percentTxt, Tone.Accent)
                            )
                            .Gap(6)
                    )
                )
                .Hidden()
        );

    public void SetSkillData(SkillData skillData)
    {
        // Damage is looked up by skill id, and a skill without an entry counts as 0.
        var damages = SkillGenerator.Instance.totalSkillDamages;
        // A weapon that was changed in mid-run has no row any more.
        var total = SkillGenerator.Instance.skillSelecteds.Sum(held => damages.GetValueOrDefault(held.id));
        // With 300 of 1200 dealt, the share is 0.25, which fills a quarter of the bar and reads as
        // 25 percent. While nothing has been dealt it is 0, which avoids a division by zero.
        var share = total > 0 ? damages.GetValueOrDefault(skillData.id) / total : 0;
        Node.Show();
        evoPanel.SetActive(skillData.powerupType == PowerupType.Evo);
        icon.Sprite = skillData.GetSprite();
        skillNameTxt.Text = TableTexts.NameOf(skillData);
        percentTxt.Text = LOCHelper.Percent(Maths.Round(share * 100));
        percentProcess.Fill = share;
    }
}
