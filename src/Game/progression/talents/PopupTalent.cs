namespace kwb.UI;

// TODO(progression/talents): a stand-in.
public sealed class PopupTalent : Panel
{
    public Button? upLevelBtn;
}
