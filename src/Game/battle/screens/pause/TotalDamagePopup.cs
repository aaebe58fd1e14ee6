/*
 * Lists the held active and evolved skills in a fixed set of rows, or a hint if there are none.
 * Build makes the rows once, all hidden; each Show hides them again, hands one skill to each row
 * from the top and lets the row work out its own share.
 */
namespace kwb.UI;

/// <summary>The damage report: each active or evolved skill's share of what all skills have dealt.</summary>
public sealed class TotalDamagePopup : Panel
{
    private const int Rows = 7;

    public List<TotalDamageItem> _totalDamageItems = [];
    public Node emptyHint = null!;

    public override void Show()
    {
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        var skills = SkillGenerator.Instance.skillSelecteds.FindAll(skill =>
            skill.powerupType is PowerupType.Active or PowerupType.Evo
        );
        // Clears rows from an earlier showing, since the loop below touches only those that get a
        // skill: with three skills, the last four rows stay hidden.
        _totalDamageItems.ForEach(row => row.Hide());
        foreach (var (row, skill) in _totalDamageItems.Zip(skills))
            row.SetSkillData(skill);
        emptyHint.SetActive(skills.Count == 0);
        base.Show();
    }

    [Template("Popups/TotalDamagePopup")]
    private static Node Build() =>
        Ui.Popup<TotalDamagePopup>(
            "INGAME_DAMAGE_REPORT",
            popup =>
            {
                // The hint lies in the same column as the rows, above them.
                var list = Ui.Column(popup.emptyHint = Ui.Body("INGAME_DAMAGE_NONE")).Gap(12);
                for (var i = 0; i < Rows; i++)
                    popup._totalDamageItems.Add(list.AddChild(TotalDamageItem.Build()).Require<TotalDamageItem>());
                return list;
            }
        );
}
