/*
 * Shows the world map's entries in a recycling list, the last on top, and scrolls to the player's
 * current chapter. SetUIChestReward opens it with a close button or, after a win, with a start
 * button and the ChapterUp sequence, which moves from the beaten chapter to the next. Places count
 * from the first entry and cells from the last, and CurrentCell converts between them. Rows are
 * filled as the list shows them, and the list reloads when the world map refills.
 */
namespace kwb.UI;

/// <summary>The world map's rows in a popup, of which only those in view exist.</summary>
public sealed class ChestRewardUIRework : Panel, IBrowsingPopup
{
    /// <summary>Real seconds.</summary>
    private const float LayoutDelay = 0.02f,
        ScrollSeconds = 0.6f;

    public ScrollListSource listSource = null!;
    public Button startChapter = null!;
    public BlockRewards blockRewards = null!;

    private static List<RewardStage> Entries => WorldMapPanel.Entries;
    private RecyclingList List => listSource.List;

    /// <summary>The list begins with the last chapter.</summary>
    private int CurrentCell => Entries.Count - 1 - CurrentItem();

    /// <summary>The place of the furthest chapter among the entries.</summary>
    public int CurrentItem() =>
        Entries.FindIndex(entry => entry.stageID == WorldMapPanel.Progress.idStageCurrent) is >= 0 and var place
            ? place
            : Entries.Count - 2;

    /// <param name="activeStartChapter">A chapter has just been won.</param>
    public void SetUIChestReward(bool activeStartChapter)
    {
        listSource.totalCount = Entries.Count;
        startChapter.Node.SetActive(activeStartChapter);
        closeButton!.Node.SetActive(!activeStartChapter);
        Show();
        listSource.ReloadDataScroller();
        if (activeStartChapter)
            EffectUpChapter();
        else
            LoadUIChestReward(0);
    }

    /// <summary>
    /// The delay gives the list time to lay out its cells before the jump; the target cell is
    /// worked out only when the delay ends.
    /// </summary>
    public void LoadUIChestReward(float timeScroll) =>
        this.StartDelayMethodRealTime(LayoutDelay, () => ScrollTo(CurrentCell, timeScroll));

    public void LoadDataScroller()
    {
        listSource.ReloadDataScroller(CurrentCell);
        Lobby.shopPanel.OnLoadShop();
    }

    public void EffectUpChapter() => Run(ChapterUp());

    protected override void OnCreate()
    {
        base.OnCreate();
        List.CellShown.Add(Fill);
        Lobby.worldMapPanel.Refilled.Add(() => listSource.ReloadDataScroller());
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        startChapter.AddListener(() => GameController.instance.ChangeState<TransitionToTitleState>());
    }

    /// <summary>
    /// Cells may come in at the top or at the bottom. The topmost goes first among the siblings and
    /// any other last, which keeps sibling order in step with the index.
    /// </summary>
    private void Fill(Node cell, int index)
    {
        cell.Require<ItemRewardChapterRow>().LoadUIItemRewardChapterRow(index);
        // A chapter's road begins behind the pack below it.
        cell.SiblingIndex = index == List.Shown.Keys.Min() ? 0 : int.MaxValue;
    }

    private IEnumerator<Wait> ChapterUp()
    {
        // With 10 entries and the current chapter at place 3, next is cell 6 and the beaten
        // chapter is cell 7. Held in a variable, so that each step aims at the same rows.
        var next = CurrentCell;
        startChapter.Node.Scaled(0);
        yield return Wait.RealSeconds(LayoutDelay);
        ScrollTo(next + 1, 0);
        yield return Wait.RealSeconds(0.3f);
        RowAt(next)?.BeforeActive();
        RowAt(next + 1)?.CompleteChapter();
        // Above the last chapter lies only the road's end.
        if (next > 0)
        {
            yield return Wait.RealSeconds(1);
            ScrollTo(next, ScrollSeconds);
            yield return Wait.RealSeconds(ScrollSeconds);
            RowAt(next)?.AfterActive();
        }
        // The button, shrunk to nothing at the start, grows back after about 1.92 seconds (0.02 +
        // 0.3 + 1 + 0.6), or 0.32 when next is 0.
        startChapter.Node.ScaleTo(1, 0.2f).InRealTime();
    }

    /// <summary>
    /// Null for a cell out of view, since only shown cells have rows; callers then skip the effect.
    /// </summary>
    private ItemRewardChapterRow? RowAt(int cell) => List.Shown.GetValueOrDefault(cell)?.Get<ItemRewardChapterRow>();

    private void ScrollTo(int cell, float seconds)
    {
        var from = List.View.NormalizedY;
        // Jumping is how the target's height is learnt. The view is then put back at its old
        // height for the tween to move it from there. The clamp gives cell 0 for an empty list.
        List.JumpTo(Math.Clamp(cell, 0, Math.Max(Entries.Count - 1, 0)), alignment: 0.5f);
        if (seconds <= 0)
            return;
        Tween.Value(from, List.View.NormalizedY, seconds, listSource.SetScrollHand).InRealTime();
        listSource.SetScrollHand(from);
    }

    [Template("Popups/ChestRewardUIRework")]
    private static Node Build() =>
        Ui.Panel<ChestRewardUIRework>(popup =>
                Ui.Layer(
                    Ui.Backdrop("Lobby/Sky"),
                    Ui.Recycler(out _, ItemRewardChapterRow.Build())
                        .With(new ScrollListSource(), out popup.listSource)
                        .Set<ScrollView>(view => view.Thumb = null)
                        .Fill(new Padding(0, 200, 0, 190)),
                    WorldMapPanel.Band(Spot.Top, 200),
                    WorldMapPanel.Band(Spot.Bottom, 190),
                    Ui.Ribbon("CHEST_TITLE").At(Spot.Top, 0, -30),
                    Ui.CloseButton(out var close)
                        .At(Spot.TopRight, -32, -44)
                        .Set<Button>(_ => popup.gamepadDefaultSelectable = popup.closeButton = close),
                    Ui.Button(out popup.startChapter, "LOBBY_NEXT_CHAPTER", Tone.Confirm)
                        .Means(Role.Onward)
                        .Width(520)
                        .At(Spot.Bottom, 0, 30),
                    BlockRewards.Build().As(out popup.blockRewards)
                )
            )
            .Hidden();
}
