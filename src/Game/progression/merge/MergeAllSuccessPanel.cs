namespace kwb.UI;

/// <summary>The result of "merge all": some of the items swirl together, what they made pops in, and closing shows the refunds.</summary>
public sealed class MergeAllSuccessPanel : Panel
{
    private const int Swirlers = 5;

    /// <summary>Real seconds until the swirling icons glow, and until they burst.</summary>
    private const float delayShowGlow = 1.2f,
        delayAnimationRotate = 2.2f;

    private static readonly Vector2 OffScreen = new(0, 1714);

    public Button closeBtn = null!;
    public RewardTiles _items = null!;
    public List<FakeMergeItem> _fakeItem = [];
    public Box _resultItemGroup = null!;
    public Node glow = null!;
    public MergeEffectControl mergeEffectControl = null!;

    private MergeData? _data;
    private List<EquipmentData> fakeData = [];

    /// <param name="datas">The items that wore the hint before the merge.</param>
    public void AddFakeItem(List<EquipmentData> datas, MergeData data)
    {
        fakeData = [.. datas.Where(item => item.currentRarity <= Rarity.Better).Reverse().Take(Swirlers)];
        while (fakeData.Count is > 0 and < Swirlers)
            fakeData.Add(fakeData[0]);
        SetData(data);
    }

    public void SetData(MergeData data)
    {
        _data = data;
        _items.Set(data.rewards.OrderByDescending(line => line.currentRarity));
        foreach (var (swirler, item) in _fakeItem.Zip(fakeData))
            swirler.Node.GetInChildren<BasicItem>(includeInactive: true)!.SetDataOnMerge(item);
        MergeAnim();
    }

    public void SetDefault()
    {
        Tween.CancelAll(Node);
        (_resultItemGroup.Offset, glow.LocalScale) = (OffScreen, new(1, 0));
        _items.Items.ForEach(tile => tile.canvasGroup.Alpha = 0);
        _fakeItem.ForEach(swirler => swirler.Hide());
        closeBtn.Hide();
    }

    public void MergeAnim()
    {
        SetDefault();
        Node.SiblingIndex = int.MaxValue;
        Show();
        var (steps, burst) = (Tween.Sequence(Node), delayAnimationRotate);
        steps.Pause(burst).Then(() => CallEffect(_data?.rewards));
        foreach (var swirler in _fakeItem.Take(fakeData.Count))
        {
            swirler.Show();
            swirler.StartRotate();
            steps.At(delayShowGlow, swirler.glow.FadeTo(0.8f, 0.7f)).At(burst + 0.05f, swirler.Node.ScaleTo(0, 0.1f));
        }
        steps
            .At(burst + 0.95f, _resultItemGroup.OffsetTo(Vector2.Zero, 0.4f).Eased(Ease.OutBack))
            .With(glow.ScaleTo(1, 0.15f))
            .Then(() => Run(Reveal()))
            .Pause(0.3f)
            .Then(closeBtn.Show)
            .InRealTime();
    }

    public void CallEffect(List<BaseRewardData>? rewards)
    {
        mergeEffectControl.CallEffect(MergeEffectControl.HighestOf(rewards));
        AudioManager.Instance.PlaySound(SoundName.Equip_Combine);
    }

    public override void Hide()
    {
        Tween.CancelAll(Node);
        base.Hide();
        if (_data?.downRewards is [_, ..] refunds)
            TitleScreenController.Instance.showRewardItemsPanel.SetData(refunds, "MergeAll");
        _data = null;
    }

    protected override void OnFirstFrame() => closeBtn.AddListener(Hide);

    private IEnumerator<Wait> Reveal()
    {
        foreach (var tile in _items.Items)
        {
            yield return Wait.RealSeconds(0.2f);
            tile.canvasGroup.Alpha = 1;
            tile.Node.Scaled(1.4f).ScaleTo(1, 0.2f).InRealTime();
        }
    }

    [Template("Popups/MergeAllSuccessPanel")]
    private static Node Build() =>
        Ui.Overlay<MergeAllSuccessPanel>(panel =>
            {
                var ring = Ui.Stack(900, 900);
                for (var i = 0; i < Swirlers; i++)
                    ring.With(FakeMergeItem.Build(BasicItem.Build(184), i, Swirlers));
                panel._fakeItem = ring.GetAllInChildren<FakeMergeItem>(includeInactive: true);
                return Ui.Layer(
                    Ui.Backdrop(),
                    panel.glow = Ui.Rays(1100),
                    ring,
                    MergeEffectControl.Build().As(out panel.mergeEffectControl),
                    Ui.Column(Ui.Ribbon("MERGE_DONE", Tone.Gold), RewardTiles.Build(out panel._items, 184))
                        .Width(1000)
                        .At(Spot.Centre)
                        .As(out panel._resultItemGroup),
                    Ui.TapAnywhere(out panel.closeBtn)
                );
            })
            .Hidden();
}
