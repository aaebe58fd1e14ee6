/*
 * Lists the rookie gifts day by day, and hides itself when the event is missing or its countdown
 * ends. SetData fills one tile per day from the event's tabs and works out which days can still be
 * reached in time. Hide brings the energy data and the lobby's notifications up to date, whichever
 * way the popup is closed.
 */
namespace kwb.UI;

/// <summary>The gifts of a new player's first days. It closes when they end.</summary>
public sealed class RookieLoginGiftsPopup : EventPopup
{
    public Countdown timeCoolDown = null!;
    public Node days = null!;

    /// <summary>The tiles in use, by day.</summary>
    public List<RookieLoginGiftItem> _items { get; private set; } = [];

    public override void Show()
    {
        // Who has looked today, by himself or not, need not be shown it again.
        Prefs.Player.SetInt(FirstOpenRockie.KEY, 1);
        base.Show();
    }

    public override void SetData()
    {
        if (RewardEvents.Of(EventType.RookieLoginGifts) is not { } data)
        {
            Hide();
            return;
        }
        // Counts the full days between the end of today and the end of the event. An event that
        // ends three days after tonight gives 3.
        var daysToCome = (data.eventEndDate - Period.Day(Clock.UnixSeconds).End) / Period.DaySeconds;
        // Days already opened plus days to come give the last day that can be reached. With seven
        // tabs, two opened and three days to come, that is 5, so days 6 and 7 are out of reach.
        var reach = data.tabs.Count(tab => tab.status != TaskStatus.None) + daysToCome;
        // Tabs without tasks get no tile, which is also what makes tasks[0] valid below.
        _items = days.ShowEach(
            data.tabs.Where(tab => tab.tasks is [_, ..]),
            (RookieLoginGiftItem tile, TabData tab) =>
            {
                // Numbered by the place in the full list, so a skipped tab does not shift the
                // others: if the second is empty, the third is still day 3.
                tile.day = data.tabs.IndexOf(tab) + 1;
                tile.isInReach = tile.day <= reach;
                tile.SetData(tab.tasks[0], RewardEvents.RequestFor(data, tab.tasks[0], tab));
            }
        );
        timeCoolDown.Until(data.eventEndDate);
    }

    public override void Hide()
    {
        // SetData and the countdown can both call this on a popup that is already hidden, and then
        // nothing below should run again.
        if (!Node.IsActive)
            return;
        // Carries the profile's energy over into the existing energy object, and does nothing when
        // no energy data has been loaded.
        GameDataManager.userEnergyData?.energy = GameDataManager.LoginData.energy;
        base.Hide();
        Lobby.OnCheckNotification();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        timeCoolDown.Ended.Add(Hide);
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby.mainGameUI.rookieGiftBtn.Door.Opens(() => lobby.rookieLoginGiftsPopup.Show());

    [Template("Popups/RookieLoginGiftsPopup")]
    private static Node Build() =>
        Ui.BannerPopup<RookieLoginGiftsPopup>(
                "ROOKIE_TITLE",
                popup =>
                    TimedBanner(
                        "Banner/Day",
                        "Home/Rookie",
                        "ROOKIE_SLOGAN",
                        Ui.Countdown(out popup.timeCoolDown, "UI_ENDS_IN")
                    ),
                popup =>
                    popup.days = Ui.Column(RookieLoginGiftItem.Build().Hidden())
                        .Gap(16)
                        .Pad(new Padding(10, 10, 10, 16))
                        .InLanes(),
                Tone.Teal,
                columns: 2
            )
            .Hidden();

    // Nothing in the game calls what follows.

    public Button CloseBtn => closeButton!;
}
