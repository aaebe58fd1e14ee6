/*
 * Lists the season's packs, by tab on a narrow paper and all together on a broad one, and reports
 * which packs are gifts. SetData dresses the window and wires the tabs, then calls OnCheckNotiTab,
 * which takes in the packs, renews the tab marks and redraws an open shop. Each redraw of the list
 * goes through SelectTab, whether it comes from a tap, from Show, from new data or from a change
 * of the paper's columns. SetData must come first, since SelectTab and OnFrame read masterPanel
 * unchecked.
 */
namespace kwb.UI.LiveOps.Shop;

/// <summary>The running season's packs: free, for a video or for money.</summary>
public sealed class LiveOpsShop : Panel, IBrowsingPopup
{
    public Image panel = null!,
        logo = null!,
        ribbon = null!;
    public Label nameTxt = null!;
    public SeasonTimer timeLeft = null!;
    public Node content = null!,
        head = null!,
        tabs = null!;
    public BroadPlace paper = null!;
    public List<TabItem> tabItem = [];

    /// <summary>Canvas units of the paper with all packs.</summary>
    private const float BroadHeight = 1360;

    private LiveOpsGeneralPanel masterPanel = null!;
    private List<LiveOpsShopData> currentData = [];

    /// <summary>Counted from 1, as in the record.</summary>
    private int tab = 1;

    public List<LiveOpsShopItem> itemList { get; private set; } = [];
    public bool HasGift => currentData.Exists(IsGift);

    public News CurrentNews => NewsOf(currentData);

    private bool IsBroad => paper.Columns > 1;

    /// <summary>
    /// A gift needs at least one purchase left and a price type of Free or Ads, so a money pack
    /// does not count, nor does a free pack already used up.
    /// </summary>
    public static bool IsGift(LiveOpsShopData pack) =>
        pack is { PackPurchaseChance: > 0, PackPrice.priceType: CostType.Free or CostType.Ads };

    /// <summary>
    /// Joins the marks of the gifts one by one, starting from None, which is also the result for an
    /// empty list.
    /// </summary>
    private static News NewsOf(IEnumerable<LiveOpsShopData> packs) =>
        packs.Where(IsGift).Aggregate(News.None, (news, pack) => news.Or(pack.PackPrice.priceType.News));

    /// <summary>Dresses the shop for a season.</summary>
    public void SetData(LiveOpsGeneralPanel master, LiveOpsData data)
    {
        masterPanel = master;
        var look = master.Look;
        (panel.Sprite, logo.Sprite, ribbon.Sprite) = (
            Art.Get(look.Window),
            Art.Get(look.Banner),
            Theme.Ribbon(look.Tone)
        );
        // For the Autumn look both ends of the timer become master.end; the other looks count to
        // PlayEnd first.
        var hasTickets = look != SeasonLook.Autumn;
        // Tickets are sold for as long as they can be played. Then the daily gift is left.
        (timeLeft.endsAt, timeLeft.claimsEndAt) = (hasTickets ? data.PlayEnd : master.end, master.end);
        // The index starts at 0 and tabs at 1, so the first button selects tab 1. Each pass has
        // its own index variable, so the stored action keeps the right number.
        foreach (var (index, item) in tabItem.Index())
            item.RegisterSelectAction(() => SelectTab(index + 1));
        OnCheckNotiTab(data);
    }

    public void OnCheckNotiTab(LiveOpsData data)
    {
        // A null list becomes an empty one, which clears the marks and the rows.
        currentData = data.LiveOpsShop ?? [];
        foreach (var (index, item) in tabItem.Index())
            item.Tell(NewsOf(currentData.Where(pack => pack.TabType == index + 1)));
        // A hidden shop is not redrawn here, as Show does that; an open one stays on the player's
        // tab.
        if (Node.IsActive)
            SelectTab(tab);
    }

    public override void Show()
    {
        // The pattern also fails on null, so the shop stays shut before SetData has run.
        if (masterPanel is not { expiry: true })
            return;
        nameTxt.Node.Says(masterPanel.Look.Key("SHOP"));
        Node.BringToFront();
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        SelectTab(1);
    }

    public void SelectTab(int number)
    {
        tab = number;
        tabs.SetActive(masterPanel.Look == SeasonLook.Autumn && !IsBroad);
        foreach (var (index, item) in tabItem.Index())
            item.IsActive = index + 1 == number;
        // With tab 2 selected, a narrow paper lists only packs whose TabType is 2, while a broad
        // one ignores the type.
        itemList = content.ShowEach(
            currentData.Where(pack => IsBroad || pack.TabType == number),
            (LiveOpsShopItem row, LiveOpsShopData pack) => row.SetData(masterPanel, pack)
        );
    }

    /// <summary>Where all packs have room beside each other, the shop's picture is the first of them.</summary>
    private void Spread()
    {
        (IsBroad ? content : panel.Node).AddChild(head);
        // The head has just changed its parent, and must stand before the packs in the list or
        // before the list in the window.
        head.SiblingIndex = 0;
        panel.Box.Height = IsBroad ? BroadHeight : LiveOpsGeneralPanel.Height;
        // IsBroad decides which packs are listed, so a change of columns needs a redraw.
        SelectTab(tab);
    }

    protected override void OnFrame()
    {
        if (Clock.UnixSeconds >= masterPanel.end)
            Hide();
    }

    [Template("Popups/LiveOpsShop")]
    private static Node Build() =>
        Ui.Overlay<LiveOpsShop>(shop =>
            {
                shop.tabs = Ui.Row(TabItem.Build("SEASON_SHOP_GIFTS"), TabItem.Build("SEASON_SHOP_PACKS")).Gap(8);
                // The order in the row gives the numbers: gifts are tab 1, packs are tab 2.
                shop.tabItem = shop.tabs.GetAllInChildren<TabItem>();
                var window = LiveOpsGeneralPanel
                    .Window(
                        SeasonLook.Autumn,
                        Ui.Ribbon(out shop.nameTxt).As(out shop.ribbon),
                        shop.head = Ui.Column(
                                LiveOpsGeneralPanel.Banner(SeasonLook.Autumn, "SEASON_SHOP_SLOGAN").As(out shop.logo),
                                SeasonTimer.Build(out shop.timeLeft),
                                shop.tabs
                            )
                            .Gap(16),
                        Ui.List(out shop.content, 0, LiveOpsShopItem.Build().Hidden()).InLanes()
                    )
                    .Broad(2, LiveOpsGeneralPanel.Width)
                    .As(out shop.panel)
                    .As(out shop.paper)
                    .With(Ui.CloseButton(out shop.closeButton));
                // Wired only now, because building the window is what assigns paper.
                shop.paper.Changed.Wire(shop.Spread);
                return window;
            })
            .Hidden();
}
