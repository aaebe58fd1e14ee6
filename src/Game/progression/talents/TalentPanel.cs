namespace kwb.UI;

// TODO(progression/talents): a stand-in.
public sealed class TalentPanel : Panel
{
    public Image? img_tut;
    public PopupTalent? popupTalentLevelup;

    public bool UpdateNotification() => false;

    [Template("Popups/TalentPanel")]
    static Node Build() => Ui.Panel<TalentPanel>(panel => Ui.Layer());
}
