/*
 * Shows a list of rewards as a grid of tiles. SetData grows the pool of tiles to the list's
 * length, fills and hides them, then calls Show, which starts PopIn from the first tile. OnClose
 * refreshes the equipment panel and lets the tutorial go on. Show relies on the rewardCount that
 * SetData leaves behind.
 */
namespace kwb.UI;

/// <summary>Lists all that an opening of several crates gave, popping the rewards in one after another.</summary>
public sealed class ShopPackReceivedPanel : Panel
{
    private const float PopInterval = 0.1f;

    public Button closeBtn = null!;

    /// <summary>The first is copied as more are needed.</summary>
    public List<BasicItem> _items = [];

    private int rewardCount;

    public void SetData(List<BaseRewardData> datas)
    {
        // Tiles are kept between openings. After ten rewards and then three, the pool still holds
        // ten; the seven spare tiles are hidden below and PopIn stops before them.
        while (_items.Count < datas.Count)
            _items.Add(GameDataManager.InitObject(_items[0]));
        foreach (var (index, reward) in datas.Index())
            _items[index].SetData(reward);
        _items.ForEach(item => item.Hide());
        // The grid is given the number of rewards, not of tiles, since the pool may be larger.
        rewardCount = _items[0].Node.Parent!.Require<GridLayout>().Places = datas.Count;
        Show();
    }

    public override void Show()
    {
        base.Show();
        // A PopIn still running from an earlier Show would otherwise go on beside the new one.
        StopAllRoutines();
        Run(PopIn());
    }

    public void OnClose()
    {
        Lobby.equipmentPanel.OnLoadData(false);
        Hide();
        Lobby.mainGameUI.SetValueCRM(CRMLocationCheckEnum.EXIT_OPEN_CRATE, false);
        TutorialManager.Instance.ShowDynamicTutorial();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        closeBtn.AddListener(OnClose);
    }

    private IEnumerator<Wait> PopIn()
    {
        for (var i = 0; i < rewardCount; i++)
        {
            _items[i].ShowWithTweenScale();
            yield return Wait.RealSeconds(PopInterval);
        }
    }

    [Template("Popups/ShopPackReceivedPanel")]
    private static Node Build() =>
        Ui.Panel<ShopPackReceivedPanel>(panel =>
        {
            // The same tile is the grid's child and the pool's first entry, so SetData has one to
            // copy and can find the grid as its parent.
            var tile = BasicItem.Build().As(out BasicItem item);
            panel._items = [item];
            return Ui.Layer(
                TabScreen.Ground(),
                Ui.Glow(1300, Tone.Epic),
                Ui.Rays(1000, Tone.Epic),
                Ui.Column(
                    Ui.Ribbon("MENU_SHOP_RECEIVED"),
                    Ui.Grid(5, 168, 168, tile).Set<GridLayout>(grid => grid.Ragged = true)
                ),
                Ui.TapAnywhere(out panel.closeBtn)
            );
        });
}
