/*
 * Shows a side-kick's element beside its skill text, both filled from the id before the popup
 * opens.
 */
namespace kwb;

/// <summary>Tells what a side-kick does in battle.</summary>
public sealed class SideKickSkillDescription : Panel
{
    public SideKickElement SideKickElement = null!;
    public Label descriptionTxt = null!;

    public void ShowFor(int id)
    {
        SideKickElement.InitilizerData(id, OwnedSideKicks.LevelOf(id));
        LOCHelper.SetLOCTextAndFontByKey(descriptionTxt, KeyOf(id));
        Show();
    }

    /// <summary>
    /// SideKickUpgradeManager uses the same key for its details, so both texts agree; id 7 gives
    /// 7_skill_des.
    /// </summary>
    public static string KeyOf(int id) => $"{id}_skill_des";

    public static Node Build() =>
        Ui.Popup<SideKickSkillDescription>(
            "SIDEKICK_SKILL",
            popup => Ui.Row(SideKickElement.Build(out popup.SideKickElement), Ui.Body(out popup.descriptionTxt).Left()),
            tone: Tone.Teal
        );
}
