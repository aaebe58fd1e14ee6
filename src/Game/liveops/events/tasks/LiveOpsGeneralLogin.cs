/*
 * Builds the sign-in track and scrolls to the row that matters now. SetData makes one row for each
 * usable day and offers the early unlock on one row at most. When the track is enabled,
 * ShowPresentDay looks through those rows.
 */
namespace kwb.UI.LiveOpsLottery.Login;

/// <summary>The sign-in track: a row for each day of play.</summary>
public sealed class LiveOpsGeneralLogin : Component
{
    public Node content = null!;

    public List<LiveOpsGeneralLoginItem> items { get; private set; } = [];

    public void SetData(LiveOpsGeneralPanel master, LiveOpsSignInData? datas)
    {
        // A row reads a free and a mega task, so days with fewer than two are dropped. Null data
        // gives no days, and the row callback, which relies on datas, then has nothing to run for.
        var days = datas?.Tabs?.FindAll(day => day.Task is [_, _, ..]) ?? [];
        // Finds the first day whose free task is still at None. Outside play, or with no such day,
        // the result is -1, which matches no row and so hides the offer everywhere.
        var next = master.currentData.IsInPlay ? days.FindIndex(day => day.Task[0].Status == (int)TaskStatus.None) : -1;
        items = content.ShowEach(
            Enumerable.Range(0, days.Count),
            (LiveOpsGeneralLoginItem row, int index) =>
            {
                row.SetData(master, days[index], datas!.MegaReward);
                row.SetUpProgress(index, days.Count, datas.CurrentValue);
                row.unlockNow.SetUp(master);
                row.unlockNow.Node.SetActive(index == next);
            }
        );
    }

    protected override void OnEnable() => Run(ShowPresentDay());

    /// <summary>Waits for the rows to be laid out.</summary>
    private IEnumerator<Wait> ShowPresentDay()
    {
        yield return Wait.Frame;
        // The first row with a claim wins, then the row with the unlock offer; with neither, the
        // list stays where it is.
        if ((items.Find(row => row.HasClaim) ?? items.Find(row => row.unlockNow.Node.ActiveSelf)) is { } present)
            Node.Require<ScrollView>().FocusOnItem(present.Node.Box());
    }

    public static Node Build(out LiveOpsGeneralLogin track, SeasonLook look) =>
        Ui.Piece(out track, made => Ui.List(out made.content, 0, LiveOpsGeneralLoginItem.Build(look).Hidden()));
}
