namespace kwb.UI;

/// <summary>One chapter on the world map: its picture, lock and flag, its chests and its pack.</summary>
public sealed class ItemRewardChapterRow : Component
{
    private const int ChestCount = 3;
    private const float FlagDelay = 0.8f,
        UnlockSeconds = 0.6f;

    /// <summary>Canvas units by which the pictures stand to the left and right in turn.</summary>
    private const float Zigzag = 170;

    /// <summary>Canvas units. The view holds two rows, and so cuts none off where it rests.</summary>
    private const float Height = 745;

    /// <summary>The pack stands this far out on the other side.</summary>
    private const float PackOffset = 320;

    public Image iconChapter = null!,
        shadowIconChapter = null!;
    public Label nameStageText = null!;
    public List<ChestItemRewardChapterRow> listChestRewardItem = [];
    public IAPClearChapter pack = null!;
    public Node flag = null!,
        lockChapter = null!,
        chests = null!,
        note = null!,
        trail = null!;

    /// <summary>In the middle of the view, it brings this chapter and the one before in whole.</summary>
    public Node foot = null!;

    /// <summary>Counted from the top; row 0 is the road's end, and has no chests.</summary>
    public int index { get; private set; }

    public void LoadUIItemRewardChapterRow(int index)
    {
        this.index = index;
        if (
            GameDataManager.rewardStageData is not { rewards: { } entries, dataStage: { } progress }
            || index >= entries.Count
        )
            return;
        var entry = entries[^(index + 1)];
        var (id, number) = (entry.stageID, TitleScreenController.numericalOrder(entry.stageID));
        LOCHelper.SetTextAndLOCFont(
            nameStageText,
            number > 0 ? $"{number}. {Chapters.NameOf(id)}" : LOCHelper.GetLOCText("LOBBY_ROAD_END")
        );
        iconChapter.Sprite = shadowIconChapter.Sprite = number > 0 ? Chapters.PictureOf(id) : Art.Get("Stages/Beyond");
        var side = id % 2 == 0 ? -1 : 1;
        iconChapter.Box.Offset = iconChapter.Box.Offset with { X = side * Zigzag };
        trail.LocalScale = new Vector2(side, 1);
        trail.SetActive(index != 0);
        chests.SetActive(index != 0);
        note.SetActive(index == 0);
        SetLocked(index != 0 && progress.idStageCurrent < id);
        flag.SetActive(Chapters.IsCleared(id, progress));
        pack.Node.SetActive(id <= progress.idStageCurrent && entry.iapDataStage?.campaignRewardList is [_, ..]);
        pack.Node.At(Spot.Top, -side * PackOffset, -120);
        if (pack.Node.ActiveSelf)
            pack.SetDataIAPChapter(entry.iapDataStage!, number, id);
        foreach (var (place, chest) in listChestRewardItem.Index())
        {
            var milestone = entry.info?.ElementAtOrDefault(place);
            chest.Node.SetActive(milestone is not null);
            if (milestone is not null)
                chest.SetupUIChestRow(milestone, $"{number}.{milestone.wave}", milestone.lastReward);
        }
    }

    public void BeforeCompleteChapter()
    {
        SetLocked(false);
        flag.Hide();
    }

    public void CompleteChapter() =>
        this.StartDelayMethodRealTime(
            FlagDelay,
            () =>
            {
                flag.Show();
                flag.Scaled(0).ScaleTo(1, 0.4f).Eased(Ease.OutBack).InRealTime();
            }
        );

    public void BeforeActive() => SetLocked(true);

    public void AfterActive()
    {
        AudioManager.Instance.PlaySound(SoundName.Unlock_New_Feature);
        lockChapter.ScaleTo(0, UnlockSeconds).Eased(Ease.InBack).InRealTime().OnComplete(() => SetLocked(false));
    }

    private void SetLocked(bool isLocked)
    {
        shadowIconChapter.Node.SetActive(isLocked);
        lockChapter.Scaled(1);
    }

    public static Node Build() =>
        Ui.Piece<ItemRewardChapterRow>(row =>
        {
            row.chests = Ui.Row().Gap(0).Hug();
            for (var i = 0; i < ChestCount; i++)
            {
                row.chests.With(ChestItemRewardChapterRow.Build().As(out ChestItemRewardChapterRow chest));
                row.listChestRewardItem.Add(chest);
            }
            return Ui.Stack(
                1080,
                Height,
                row.trail = Ui.Picture("Lobby/Trail").On(Spot.Top, 0, -20),
                Ui.Icon(out row.iconChapter, size: 390)
                    .With(
                        Ui.Icon(out row.shadowIconChapter, size: 390)
                            .Tinted(Theme.Night.WithAlpha(0.65f))
                            .With(row.lockChapter = Ui.Icon("Icons/Lock", 140)),
                        row.flag = Ui.Icon("Lobby/Flag", 140).At(Spot.TopRight, -10, -40)
                    )
                    .At(Spot.Top, 0, -30),
                IAPClearChapter.Build().As(out row.pack).Hidden(),
                Ui.Plate(
                        Ui.Title(out row.nameStageText).TextScale(0.75f),
                        row.note = Ui.Body("LOBBY_ROAD_END_NOTE").Light().Hidden(),
                        row.chests
                    )
                    .Width(780)
                    .Pad(24, 14)
                    .Gap(0)
                    .At(Spot.Top, 0, -410),
                row.foot = Ui.Stack(0, 0).On(Spot.Bottom)
            );
        });
}
