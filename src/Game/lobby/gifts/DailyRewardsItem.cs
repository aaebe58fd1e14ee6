namespace kwb.UI;

/// <summary>A day of the calendar. The popup claims it, so it has no button.</summary>
public sealed class DailyRewardsItem : Component
{
    public Image bg = null!;
    public Label dayTxt = null!;
    public RewardTiles _items = null!;
    public Node bought = null!,
        glow = null!;

    private TaskData _taskData = null!;

    public TaskStatus TaskStatus => _taskData.status;

    public void SetData(TaskData task, int day)
    {
        _taskData = task;
        dayTxt.Text = LOCHelper.Format("CALENDAR_DAY", day);
        _items.Set(task.rewards);
        glow.SetActive(TaskStatus == TaskStatus.Completed);
        bought.SetActive(TaskStatus == TaskStatus.Claimed);
        bg.Color = TaskStatus == TaskStatus.Claimed ? Theme.DeepPaper : Theme.Paper;
    }

    /// <summary>A leaf of the calendar, as wide as its share of a row.</summary>
    public static Node Build(Tone tone) =>
        Ui.Piece<DailyRewardsItem>(item =>
            Ui.Card(
                    Ui.Card(tone, Ui.Number(out item.dayTxt).TextScale(0.82f)).Pad(new Padding(8, 6, 8, 14)),
                    RewardTiles.Build(out item._items, 112)
                )
                .Pad(new Padding(14, 14, 14, 26))
                .As(out item.bg)
                .With(
                    item.glow = Ui.Highlight().Hidden(),
                    item.bought = Ui.Icon("Icons/Tick", 84).On(Spot.TopRight, -30, -30).Hidden()
                )
        );

    // Nothing in the game calls what follows.

    /// <summary>For a day that is claimed by itself: takes the answer, and shows what the day has paid.</summary>
    public void OnClaimSuccess(EventsDataResponse response)
    {
        // First, since the redrawn leaf holds the day as the answer has it.
        var rewards = _taskData.rewards;
        GameDataManager.ReloadLoginData(response.data.userData);
        RewardEvents.Take(response);
        Lobby.OnCheckNotification();
        Lobby.showRewardItemsPanel.SetData(rewards, "DailyReward");
    }
}
