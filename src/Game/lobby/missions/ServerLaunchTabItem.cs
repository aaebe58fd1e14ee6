/*
 * Adds a day number and a lock to the plain tab, for a row of seven days. BuildRow makes the tabs
 * and hands them out in a list; OnEnable writes the day as the caption, and setting Status locks
 * or opens the tab.
 */
namespace kwb.UI;

/// <summary>A day of the launch challenge, locked until it comes.</summary>
public sealed class ServerLaunchTabItem : TabItem
{
    public const int Days = 7;

    public Node lockIcon = null!;
    public Label dayTxt = null!;
    public float day;

    [Transient]
    public TaskStatus Status
    {
        get;
        set
        {
            field = value;
            // None alone means locked: the button is not usable and the lock shows. Any other
            // status, Claimed too, opens the day.
            _button.SetUsable(value != TaskStatus.None, "MISSION_DAY_LOCKED");
            lockIcon.SetActive(value == TaskStatus.None);
        }
    }

    protected override void OnEnable() => dayTxt.Text = EventPopup.DayText(day);

    /// <summary>A tab for each day.</summary>
    public static Node BuildRow(out List<ServerLaunchTabItem> tabs)
    {
        // The days count from 1 and the list from 0, so day 3 is tabs[2].
        var row = Ui.Row([.. Enumerable.Range(1, Days).Select(Build)]).Gap(8);
        tabs = row.GetAllInChildren<ServerLaunchTabItem>();
        return row;
    }

    private static Node Build(int day)
    {
        // The day is set before the component joins its node, because OnEnable reads it.
        var tab = new ServerLaunchTabItem { day = day };
        return Ui.Stack(
                116,
                128,
                Ui.Surface("Face", "Ui/Button/Neutral", Color.White).Fill(),
                Ui.Surface("Chosen", "Ui/Button/Accent", Color.White).As(out tab.activeImg).Fill().Hidden(),
                Ui.Number(out tab.dayTxt).At(Spot.Centre, 0, 6),
                tab.lockIcon = Ui.Icon("Icons/Lock", 48).On(Spot.TopRight, -16, -14),
                Ui.Badge(out _).As(out tab.notiImg)
            )
            .Clickable(out tab._button, $"day{day}")
            .With(tab);
    }
}
