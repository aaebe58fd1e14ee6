namespace kwb.UI;

/// <summary>
/// The road through the chapters, the first at the bottom, with their chests. After a victory it shows the next chapter
/// opening while that battle loads.
/// </summary>
public sealed class WorldMapPanel : Panel, IBrowsingPopup
{
    /// <summary>Seconds into the chapter-up sequence, which runs in real time as the finished battle may be paused.</summary>
    private const float FlagAt = 0.5f,
        ScrollAt = 2.5f,
        UnlockAt = 3;
    private const float ScrollSeconds = 0.6f;

    /// <summary>The heights of the bands that the road runs between.</summary>
    private const float Head = 200,
        Foot = 190;

    /// <summary>Canvas units of sky beyond either end of the road.</summary>
    private const float Margin = 20;

    public Button startChapter = null!,
        skipBtn = null!;
    public ScrollView scrollRect = null!;
    public BroadPlace width = null!;
    public BlockRewards blockRewards = null!;
    public Node chestHint = null!,
        failureNote = null!;

    public static bool HasChestToOpen => Entries.Exists(HoldsChestToOpen);

    /// <summary>For the other views of the chests.</summary>
    public readonly Signal Refilled = new();

    /// <summary>What the rows are copied from.</summary>
    public ItemRewardChapterRow rowSource = null!;

    /// <summary>From the top: row j shows the j-th chapter from the end.</summary>
    private readonly List<ItemRewardChapterRow> rows = [];
    private bool PreloadNewScene,
        AcceptActiveNewScene;

    /// <summary>A claim is on its way, so the stored chests are about to change.</summary>
    public bool IsClaiming => this.IsSending;

    public static List<RewardStage> Entries => GameDataManager.rewardStageData?.rewards ?? [];
    public static DataStage Progress =>
        GameDataManager.rewardStageData?.dataStage ?? GameDataManager.LoginData.dataStage;

    /// <summary>Its wave has been reached, though it may wait for earlier chests: the last of such is marked.</summary>
    public static bool IsEarned(InfoRewardMilestone chest) =>
        Entries.SelectMany(entry => entry.info).SkipWhile(other => other != chest).Any(other => other.lastReward);

    /// <param name="activeStartChapter">A battle has just been won: however the map is left, the next one begins.</param>
    public void SetUIChestReward(bool activeStartChapter)
    {
        PreloadNewScene = activeStartChapter;
        // Not a pack's price, which would be the largest button otherwise.
        gamepadDefaultSelectable = activeStartChapter ? startChapter : closeButton;
        Show();
        SetUIChestRewardAfterClaim();
        startChapter.Node.Scaled(0);
        closeButton!.Node.SetActive(!activeStartChapter);
        skipBtn.Node.SetActive(activeStartChapter);
        chestHint.Show();
        if (activeStartChapter && NewFeaturePopup.IsChapterNew)
            Run(ChapterUp());
        else
        {
            if (Entries.Count == 0)
                Reload(() => ScrollTo(WaitingItem() ?? CurrentItem()));
            ScrollTo(WaitingItem() ?? CurrentItem());
            if (activeStartChapter)
                OfferNextBattle();
        }
        if (activeStartChapter)
            HalvoTracking.Instance.Track_World_Map_End_CX(SelectedMap.Stage.stageID);
    }

    public void SetUIChestRewardAfterClaim()
    {
        while (rows.Count < Entries.Count)
            rows.Add(GameDataManager.InitObject(rowSource));
        foreach (var (index, row) in rows.Index())
        {
            row.Node.SetActive(index < Entries.Count);
            row.columns = width.Columns;
            row.LoadUIItemRewardChapterRow(index);
            row.Node.At(Spot.Bottom, row.spot.X, row.spot.Y + Margin);
        }
        var lines = (Entries.Count + width.Columns - 1) / width.Columns;
        scrollRect.Content.Height = lines * ItemRewardChapterRow.Height + 2 * Margin;
        failureNote.Hide();
        ShowHint();
        Refilled.Invoke();
    }

    /// <summary>
    /// The window has been given another width: the player's chapter stays in view, or else what lay in the middle.
    /// </summary>
    private void Rewind()
    {
        // Whoever opens it fills it anyway.
        if (!active || rows.Count == 0)
            return;
        var (view, current) = (scrollRect.Box.ScreenBounds, CurrentItem());
        var kept =
            current is not null && view.Contains(current.iconChapter.Position)
                ? current
                : rows.MinBy(row => MathF.Abs(row.foot.Position.Y - view.Center.Y));
        SetUIChestRewardAfterClaim();
        ScrollTo(kept);
    }

    /// <summary>Fetches the chests afresh, and redraws.</summary>
    public void Reload(Action? then = null) =>
        Protocol_Set.Protocol_GetDataRewardStageRework_Request(
            answer =>
            {
                // An answer that overtook a claim would close its chest again.
                if (!this.IsAlive() || IsClaiming || answer.data?.rewards is not { } chests)
                    return;
                GameDataManager.rewardStageData = answer.data;
                Take(chests);
                then?.Invoke();
            },
            () =>
            {
                if (this.IsAlive())
                    failureNote.SetActive(Entries.Count == 0);
            }
        );

    public void Take(List<RewardStage> chests)
    {
        Lobby.mainGameUI.OnCheckNotiStageChest(chests);
        SetUIChestRewardAfterClaim();
    }

    public ItemRewardChapterRow? CurrentItem() => RowOf(Progress.idStageCurrent);

    /// <summary>The chapter of the chest that can be opened.</summary>
    private ItemRewardChapterRow? WaitingItem() =>
        Entries.Find(HoldsChestToOpen) is { stageID: var id } ? RowOf(id) : null;

    private static bool HoldsChestToOpen(RewardStage chapter) =>
        chapter.info.Exists(chest => chest.status == ChestStatus.Claimable);

    /// <summary>Leaves the previous chapter, whose chests may still be unopened, in view too.</summary>
    public void ScrollTo(ItemRewardChapterRow? target)
    {
        if (target is not null)
            scrollRect.FocusOnItem(target.foot.Box());
    }

    public override void Show()
    {
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, GameDataManager.ReloadLoginData);
        base.Show();
        blockRewards.Hide();
        if (PreloadNewScene)
            Run(Preload());
    }

    /// <summary>There is no way back to a battle that is won.</summary>
    public override void Hide()
    {
        if (PreloadNewScene)
            Leave();
        else
            base.Hide();
    }

    /// <summary>Opens the earliest chest that waits. If it is refused, it stays closed.</summary>
    public void Claim() =>
        this.SendChange<GetRewardStageDataRespond>(
            Protocol_Set.Protocol_GetRewardStage_Request,
            answer =>
            {
                var opened = WaitingItem();
                Take(answer.data.dataInfoRewards ?? Entries);
                if (WaitingItem() is { } next && next != opened)
                    Run(scrollRect.FocusOnItemCoroutine(next.foot.Box(), 1 / ScrollSeconds));
                Lobby.showRewardItemsPanel.SetData(answer.data.rewards, "RewardStage");
            },
            () =>
            {
                SetUIChestRewardAfterClaim();
                Reload();
            }
        );

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        startChapter.AddListener(Leave);
        skipBtn.AddListener(Leave);
    }

    /// <summary>Names the next chest to be earned, if there is one.</summary>
    private void ShowHint()
    {
        var chests = Entries.SelectMany(entry => (entry.info ?? []).Select(chest => (entry.stageID, chest))).ToList();
        if (chests.Count == 0)
            return;
        var hint = LOCHelper.GetLOCText("LOBBY_WORLD_MAP_TRAVEL");
        if (chests.Find(found => !IsEarned(found.chest)) is { chest: { wave: var wave }, stageID: var stage })
            hint =
                $"{LOCHelper.Format("LOBBY_WORLD_MAP_HINT", TitleScreenController.numericalOrder(stage), wave)}\n{hint}";
        LOCHelper.SetTextAndLOCFont(chestHint.Require<Label>(), hint);
    }

    private void Leave()
    {
        if (PreloadNewScene)
            AcceptActiveNewScene = true;
        else
            GameController.instance.ChangeState<TransitionToTitleState>();
    }

    private ItemRewardChapterRow? RowOf(int stageId) =>
        Entries.FindIndex(entry => entry.stageID == stageId) is >= 0 and var place
            ? rows.ElementAtOrDefault(Entries.Count - 1 - place)
            : null;

    private IEnumerator<Wait> Preload()
    {
        yield return Wait.Frame;
        var load = Scene.LoadInBackground(BattleScene.Name);
        load.Allowed = false;
        yield return Wait.Until(() => AcceptActiveNewScene && !IsClaiming);
        load.Allowed = true;
    }

    private IEnumerator<Wait> ChapterUp()
    {
        // Winning the last chapter opens no other: the furthest stage stays, and is marked as ended.
        var current = Progress.idStageCurrent;
        var completed = RowOf(Progress.endStage ? current : current - 1) ?? rows.LastOrDefault();
        var next = CurrentItem() is { index: > 0 } row && row != completed ? row : null;
        completed?.BeforeCompleteChapter();
        next?.BeforeActive();
        ScrollTo(completed);
        yield return Wait.RealSeconds(FlagAt);
        completed?.CompleteChapter();
        yield return Wait.RealSeconds(ScrollAt - FlagAt);
        Run(scrollRect.FocusOnItemCoroutine((next ?? rows[0]).foot.Box(), 1 / ScrollSeconds));
        yield return Wait.RealSeconds(UnlockAt - ScrollAt);
        OfferNextBattle();
        next?.AfterActive();
    }

    private void OfferNextBattle()
    {
        // With the campaign won, the last chapter is played again.
        if (Progress.endStage)
            LOCHelper.SetLOCTextAndFontByKey(startChapter.Node.GetInChildren<Label>()!, "INGAME_CONTINUE");
        chestHint.Hide();
        skipBtn.Hide();
        startChapter.Node.ScaleTo(1, 0.2f).InRealTime();
    }

    [Template("Popups/WorldMapPanel")]
    private static Node Build() =>
        Ui.Panel<WorldMapPanel>(map =>
                Ui.Layer(
                    Ui.Backdrop("Lobby/Sky"),
                    Ui.Scroll(Ui.Stack(0, 0, ItemRewardChapterRow.Build().As(out map.rowSource).Hidden()).Wide())
                        .As(out map.scrollRect)
                        .Fill(new Padding(-WindowLayer.Reach, Head, -WindowLayer.Reach, Foot))
                        .Broad(6, ItemRewardChapterRow.Pitch - Theme.Gap)
                        .As(out map.width)
                        .Set<BroadPlace>(place => place.Changed.Wire(map.Rewind))
                        // It would hang in the open sky.
                        .Set<ScrollView>(view => view.Thumb = null),
                    map.failureNote = Ui.Body("LOBBY_LOAD_FAILED").Light().Width(800).Hidden(),
                    Band(Spot.Top, Head),
                    Band(Spot.Bottom, Foot),
                    map.chestHint = Ui.Body(out _).Light().Size(1000, Foot - 20).On(Spot.Bottom, 0, Foot / 2),
                    Ui.Ribbon("LOBBY_WORLD_MAP").At(Spot.Top, 0, -30),
                    Ui.WindowLayer(
                        Ui.IconButton(out var close, "Icons/Close", Tone.Danger)
                            .Means(Role.WayBack)
                            .At(Spot.TopRight, -32, -44)
                            .Set<Button>(_ => map.closeButton = close),
                        Ui.Button(out map.skipBtn, "LOBBY_SKIP", Tone.Neutral)
                            .Means(Role.Onward)
                            .Compact()
                            .Width(180)
                            .At(Spot.TopRight, -20, -50)
                    ),
                    Ui.Button(out map.startChapter, "LOBBY_NEXT_CHAPTER", Tone.Confirm)
                        .Means(Role.Onward)
                        .Width(520)
                        .On(Spot.Bottom, 0, Foot / 2),
                    BlockRewards.Build().As(out map.blockRewards)
                )
            )
            .Hidden();

    /// <summary>A bar along the canvas's top or bottom that runs on outwards, past the edges of any window.</summary>
    public static Node Band(Vector2 edge, float height)
    {
        var outwards = edge == Spot.Top ? 1 : -1;
        return Ui.Surface("Band", "Ui/Card", Theme.Dusk)
            .Size(WindowLayer.Reach, WindowLayer.Reach)
            .On(edge, 0, outwards * (WindowLayer.Reach / 2 - height - 8));
    }
}
