/*
 * Shows an event's tasks one tab at a time. SetData pairs the ready-made tab buttons with the
 * event's tabs, opens the first, starts the countdown to the event's end and shows the popup. From
 * then on a button's select action runs Select, which marks that button and refills the rows.
 */
namespace kwb.UI;

/// <summary>A plain list of an event's tasks, day by day, from which nothing is claimed.</summary>
public sealed class ServerLaunchChallengePopup : Panel, IBrowsingPopup
{
    public List<ServerLaunchTabItem> _buttons = [];
    public Countdown timeCoolDown = null!;
    public Node rows = null!;

    public void SetData(EventData data)
    {
        // Zip reaches only as many buttons as there are tabs, so those left over from a longer
        // event must be hidden first.
        _buttons.ForEach(button => button.Hide());
        foreach (var (button, tab) in _buttons.Zip(data.tabs))
        {
            button.Show();
            button.Status = TaskStatus.Inprogress;
            button.RegisterSelectAction(() => Select(button, tab));
        }
        // An event without tabs selects nothing, and the rows keep their content.
        if (data.tabs is [var first, ..])
            Select(_buttons[0], first);
        timeCoolDown.Until(data.eventEndDate);
        Show();
    }

    public void SetDataItems(TabData tab) =>
        rows.ShowEach(tab.tasks, (ServerLaunchChallengeItem row, TaskData task) => row.SetData(task, null));

    private void Select(TabItem chosen, TabData tab)
    {
        // Setting every button, not just the chosen one, clears the previous mark.
        _buttons.ForEach(button => button.IsActive = button == chosen);
        SetDataItems(tab);
    }

    [Template("Popups/ServerLaunchChallengePopup")]
    private static Node Build() =>
        Ui.Popup<ServerLaunchChallengePopup>(
                "LAUNCH_TITLE",
                popup =>
                    Ui.Column(
                        Ui.Countdown(out popup.timeCoolDown, "UI_ENDS_IN"),
                        ServerLaunchTabItem.BuildRow(out popup._buttons),
                        TaskRow.BuildList<ServerLaunchChallengeItem>(out popup.rows, 720)
                    ),
                tone: Tone.Teal
            )
            .Hidden();
}
