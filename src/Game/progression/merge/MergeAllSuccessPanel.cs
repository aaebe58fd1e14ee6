namespace kwb.UI;

/// <summary>The result of "merge all": some of the items swirl together, what they made pops in, and closing shows the refunds.</summary>
public sealed class MergeAllSuccessPanel : MergeAllShow
{
    public RewardTiles _items = null!;

    /// <summary>Keeps the refunds from opening as the show is closed.</summary>
    public bool isTest;

    private MergeData? _data;
    private Rarity highestRarity = Rarity.Excellent;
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
        (_data, highestRarity) = (data, MergeEffectControl.HighestOf(data.rewards));
        _items.Set(data.rewards.OrderByDescending(line => line.currentRarity));
        foreach (var (swirler, item) in _fakeItem.Zip(fakeData))
            swirler.Node.GetInChildren<BasicItem>(includeInactive: true)!.SetDataOnMerge(item);
        MergeAnim();
    }

    public override void Hide()
    {
        base.Hide();
        if (!isTest && _data?.downRewards is [_, ..] refunds)
            Lobby.showRewardItemsPanel.SetData(refunds, "MergeAll");
        _data = null;
    }

    private void MergeAnim() =>
        MergeAnim(fakeData.Count, _items.Items.ConvertAll(tile => tile.canvasGroup), highestRarity);

    [Template("Popups/MergeAllSuccessPanel")]
    private static Node Build() =>
        Ui.Overlay<MergeAllSuccessPanel>(panel =>
                panel.Stage(() => BasicItem.Build(184), RewardTiles.Build(out panel._items, 184))
            )
            .OnDarkGround()
            .Hidden();

    // Nothing in the game calls what follows.

    /// <summary>Repeats the show with what it last held, for whoever tunes it.</summary>
    public void TestMergeAll() => MergeAnim();
}
