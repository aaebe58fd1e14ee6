namespace kwb.UI;

public sealed partial class EventsPanel
{
    public Button LiveOpsBtn => liveOpsBtn;
    public Button EndlessBtn => endlessBtn;

    /// <summary>No event has an entry here besides the season and the goodies.</summary>
    public bool CheckEventActive() => false;
}
