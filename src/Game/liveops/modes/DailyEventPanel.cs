namespace kwb;

/// <summary>The way into the gold mine.</summary>
// TODO(liveops/later): a stand-in.
public sealed class DailyEventPanel : UnbuiltPopup
{
    public Button? playGoldMineBtn;
}
