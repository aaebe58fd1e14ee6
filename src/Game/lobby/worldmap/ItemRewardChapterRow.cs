namespace kwb.UI;

/// <summary>One chapter on the world map: its picture, lock and flag, its chests and its pack.</summary>
public sealed class ItemRewardChapterRow : Component
{
    private const int ChestCount = 3;
    private const float FlagDelay = 0.8f,
        UnlockSeconds = 0.6f,
        BrightenSeconds = 0.5f;

    /// <summary>Canvas units by which the pictures stand to the left and right in turn.</summary>
    private const float Zigzag = 170;

    /// <summary>Canvas units. The view holds two rows, and so cuts none off where it rests.</summary>
    public const float Height = 745;

    /// <summary>Canvas units from a chapter to the next one beside it.</summary>
    public const float Pitch = 990;

    /// <summary>The pack stands this far out on the other side.</summary>
    private const float PackOffset = 320;

    public Image iconChapter = null!,
        shadowIconChapter = null!,
        trail = null!;
    public Label nameStageText = null!;
    public List<ChestItemRewardChapterRow> listChestRewardItem = [];
    public IAPClearChapter pack = null!;
    public Node flag = null!,
        lockChapter = null!,
        chests = null!,
        note = null!,
        mist = null!;

    /// <summary>In the middle of the view, it brings this chapter and the one before in whole.</summary>
    public Node foot = null!;

    /// <summary>How many chapters stand beside each other.</summary>
    public int columns = 1;

    /// <summary>Its place on the map, from the middle of the lowest line.</summary>
    public Vector2 spot { get; private set; }

    /// <summary>From 1 while it is locked to 0.</summary>
    private float darkness;

    /// <summary>Counted from the top; row 0 is the road's end, and has no chests.</summary>
    public int index { get; private set; }

    private bool IsBroad => columns > 1;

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
        Stand(new RoadPlace(entries.Count - 1 - index, columns));
        chests.SetActive(index != 0);
        note.SetActive(index == 0);
        SetLocked(progress.idStageCurrent < id && !progress.endStage);
        flag.SetActive(Chapters.IsCleared(id, progress));
        pack.Node.SetActive(id <= progress.idStageCurrent && entry.iapDataStage?.campaignRewardList is [_, ..]);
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

    /// <summary>Turns to the road, which winds up through the columns, and leads from the picture on past the pack.</summary>
    private void Stand(RoadPlace place)
    {
        var (column, onwards) = (place.Column, place.Onwards);
        spot = new Vector2(place.Across * Pitch, place.Line * Height);
        iconChapter.Box.Offset = iconChapter.Box.Offset with { X = -onwards * Zigzag };
        pack.Node.At(Spot.Top, onwards * PackOffset, -120);
        trail.Node.SetActive(place.Index > 0);
        trail.Sprite = Art.Get(column > 0 ? "Lobby/Road" : "Lobby/Trail");
        trail.SetNativeSize();
        if (column > 0)
            trail.Node.On(Spot.Top, -onwards * (Pitch / 2 + Zigzag), -225);
        else
            trail.Node.On(Spot.Bottom, 0, -20);
        mist.SetActive(index == 0 && IsBroad);
        mist.On(Spot.Top, onwards * 1450, -260);
        trail.Node.LocalScale = mist.LocalScale = new Vector2(onwards, 1);
        foreach (var chest in listChestRewardItem)
            chest.Stand(isLeftwards: IsBroad && onwards < 0);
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
        lockChapter.ScaleTo(0, UnlockSeconds).Eased(Ease.InBack).InRealTime();
        Tween.To(this, () => darkness, Darken, 0, BrightenSeconds).Delayed(UnlockSeconds).InRealTime();
    }

    private void SetLocked(bool isLocked)
    {
        lockChapter.Scaled(1);
        Darken(isLocked ? 1 : 0);
    }

    /// <summary>Dims the chapter and the road to it.</summary>
    private void Darken(float part)
    {
        darkness = part;
        shadowIconChapter.Node.SetActive(part > 0 && index > 0);
        shadowIconChapter.Color = Theme.Night.WithAlpha(0.65f * part);
        // A single column has hardly any of the road ahead in view.
        trail.Color = Color.White.WithAlpha(IsBroad ? 1 - 0.65f * part : 1);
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
                Ui.Picture("Lobby/Trail").As(out row.trail),
                row.mist = Ui.Picture("Lobby/Mist").Size(2500, 600),
                Ui.Icon(out row.iconChapter, size: 390)
                    .With(
                        Ui.Icon(out row.shadowIconChapter, size: 390)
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
