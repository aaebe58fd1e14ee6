namespace kwb.UI;

/// <summary>The result of "merge all": some of the items swirl together, what they made pops in, and closing shows the refunds.</summary>
public sealed class MergeAllSuccessPanel : MergeAllShow
{
    public RewardTiles _items = null!;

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
        MergeAnim(
            fakeData.Count,
            _items.Items.ConvertAll(tile => tile.canvasGroup),
            MergeEffectControl.HighestOf(data.rewards)
        );
    }

    public override void Hide()
    {
        base.Hide();
        if (_data?.downRewards is [_, ..] refunds)
            Lobby.showRewardItemsPanel.SetData(refunds, "MergeAll");
        _data = null;
    }

    [Template("Popups/MergeAllSuccessPanel")]
    private static Node Build() =>
        Ui.Overlay<MergeAllSuccessPanel>(panel =>
                panel.Stage(() => BasicItem.Build(184), RewardTiles.Build(out panel._items, 184))
            )
            .Hidden();
}
