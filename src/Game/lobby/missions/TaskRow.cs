/*
 * Draws one task as a list row and sets its buttons by the task's status. BuildList makes a single
 * hidden row of the wanted subclass, binds its fields and gives it to the list as the pattern for
 * the others. SetData then fills a row from its task and claim request. The go button is connected
 * here, in OnFirstFrame, while the claim button is handed to the inherited claimBtn.
 */
namespace kwb.UI;

/// <summary>A task as a row: its reward, its text over its progress, and a button to go or to claim.</summary>
public abstract class TaskRow : BaseMissionItem
{
    public ClaimButton claim = null!;
    public Image processImg = null!;
    public Label taskTxt = null!,
        processTxt = null!,
        taskPointTxt = null!;
    public BasicItem _item = null!;

    /// <summary>The task's points, where the icon shows something else.</summary>
    public Node points = null!;

    public Button goNowBtn => claim.goBtn;
    public TaskStatus TaskStatus => TaskData.status;

    public override void SetData(TaskData eventsData, EventRequestData? requestData)
    {
        // Comes first, because TaskStatus below reads TaskData, which this method does not set
        // itself.
        base.SetData(eventsData, requestData);
        LOCHelper.SetTextAndLOCFont(taskTxt, TextOf(eventsData));
        ShowProgress(eventsData, processTxt, processImg);
        var pointsAt = eventsData.rewards.FindIndex(line => line.type == ResourceType.TaskPoint);
        // FindIndex gives -1 without task points and 0 if they are the first reward, which the
        // icon shows already. Only from 1 on, as when they stand second, do they get an amount of
        // their own.
        points.SetActive(pointsAt > 0);
        taskPointTxt.Text = pointsAt < 0 ? "" : $"{eventsData.rewards[pointsAt].value}";
        _item.Node.SetActive(eventsData.rewards.Count > 0);
        // The icon stands for the first reward alone. With no rewards it is hidden above and this
        // step is skipped.
        if (eventsData.rewards is [var reward, ..])
        {
            // The icon hears only of Claimed; for a task that is under way or ready it gets None.
            _item.SetData(reward, TaskStatus == TaskStatus.Claimed ? TaskStatus : TaskStatus.None);
            _item.ActiveShowInforReward(reward);
        }
        // The first condition decides whether there is somewhere to go, so a task needs at least
        // one.
        claim.Set(TaskStatus, CanGo(eventsData.conditions[0].conditionType));
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        goNowBtn.AddListener(OnGoNow);
    }

    /// <summary>A list with one row, which is copied for the others.</summary>
    public static Node BuildList<T>(out Node rows, float height)
        where T : TaskRow, new() =>
        Ui.List(
            out rows,
            height,
            Ui.Piece<T>(row =>
                {
                    var progress = Ui.Row(
                        Ui.Bar(out row.processImg, out row.processTxt, Tone.Primary, 42),
                        row.points = Ui.Amount(out row.taskPointTxt, Theme.IconOf(ResourceType.TaskPoint))
                            .TextScale(0.8f)
                    );
                    var text = Ui.Body(out row.taskTxt).Left().Tinted(Theme.Ink).TextScale(0.88f);
                    var card = Ui.Card(
                        Ui.Row(
                                BasicItem.Build(116).As(out row._item),
                                Ui.Column(text, progress.Gap(10)).Gap(6),
                                ClaimButton.Build(out row.claim, "claimBtn")
                            )
                            .Gap(16)
                    );
                    // Points the inherited field at the button inside the ClaimButton, so both
                    // names mean the same button.
                    row.claimBtn = row.claim.button;
                    return card.Pad(new Padding(18, 16, 22, 22));
                })
                .Hidden()
        );
}
