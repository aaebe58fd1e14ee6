/*
 * Offers up to three packs, with a tab for each and a single entry that shows the chosen one.
 * SetData may bring the packs before the panel opens; Show then picks one, or stays closed if
 * there are none. Tab fills its three lists in step, so one index means the same pack in
 * btnPackList, prices, badges and _datas. When the entry's countdown ends, the packs are fetched
 * again.
 */
namespace kwb.UI;

/// <summary>The three-day starter packs, with a tab for each that bears its price.</summary>
public sealed class NewStarterPackPanel : OfferPopup
{
    private const int MostPacks = 3;

    public List<Button> btnPackList = [];
    public List<Label> prices = [];
    public List<Node> badges = [];
    public NewStarterPackEntry entry = null!;

    private List<NewStarterPackData> _datas = [];
    private int chosen;

    /// <summary>Once no packs are left, an open panel goes on showing the last ones: what they owed is claimed, or they have ended.</summary>
    public void SetData(List<NewStarterPackData> packs)
    {
        // Show opens the panel only with a pack in _datas, and this branch keeps the list, so
        // chosen stays in range. A closed panel takes the empty list instead, and Show then
        // refuses to open.
        if (active && packs is [])
        {
            _datas.FindAll(pack => pack.is_bought).ForEach(pack => pack.MarkClaimed());
            onSelectPack(chosen);
            return;
        }
        // The choice is kept by id because places can shift: if B was chosen in [A, B] and [B, C]
        // arrives, the index goes from 1 to 0. If B is gone, FindIndex gives -1 and Math.Max makes
        // that the first pack.
        var chosenId = _datas.ElementAtOrDefault(chosen)?.PackId;
        _datas = [.. packs.Take(MostPacks)];
        // With two packs, tabs 0 and 1 are shown and tab 2 is hidden.
        foreach (var (index, tab) in btnPackList.Index())
            tab.Node.SetActive(index < _datas.Count);
        foreach (var (label, pack) in prices.Zip(_datas))
            label.Text = IAPManager.Instance.FindIapPack_Price(pack.PackId);
        if (_datas.Count > 0)
            onSelectPack(Math.Max(0, _datas.FindIndex(pack => pack.PackId == chosenId)));
    }

    /// <summary>Opens on the first pack, unless another has a day to claim.</summary>
    public override void Show()
    {
        if (_datas.Count == 0)
        {
            StayClosed();
            return;
        }
        base.Show();
        onSelectPack(Math.Max(0, _datas.FindIndex(pack => pack.HasDayToClaim)));
    }

    public void onSelectPack(int index)
    {
        // The index must be below _datas.Count, which holds for the tabs that SetData leaves
        // visible.
        entry.SetData(_datas[chosen = index]);
        foreach (var (place, tab) in btnPackList.Index())
            tab.Image!.Sprite = Theme.Button(place == index ? Tone.Primary : Tone.Neutral);
    }

    public void GetDataNewStarterPack() => StarterOffers.Current.FetchThreeDayPacks();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        foreach (var (index, tab) in btnPackList.Index())
            tab.AddListener(() => onSelectPack(index));
        entry.timeCount.Ended.Add(GetDataNewStarterPack);
    }

    protected override void OnFrame()
    {
        // Asked anew each frame, since a claim in the entry changes a pack without passing through
        // SetData here. Badges beyond the last pack are skipped, but their tabs are hidden.
        foreach (var (badge, pack) in badges.Zip(_datas))
            badge.SetActive(pack.HasDayToClaim);
    }

    private Node Tab()
    {
        var node = Ui.Button(out var tab, out Label price, Tone.Neutral, "Pack").Height(100).Wide();
        node.With(Ui.Badge(out var badge));
        btnPackList.Add(tab);
        prices.Add(price);
        badges.Add(badge);
        return node;
    }

    [Template("Popups/NewStarterPackPanel")]
    private static Node Build() =>
        Ui.Popup<NewStarterPackPanel>(
            "STARTER_TITLE",
            panel =>
                Ui.Column(
                        OfferPieces.Poster("Days"),
                        Ui.Row([.. Enumerable.Range(0, MostPacks).Select(_ => panel.Tab())]).Gap(12),
                        NewStarterPackEntry.Build(out panel.entry)
                    )
                    .Gap(16),
            tone: Tone.Primary
        );
}
