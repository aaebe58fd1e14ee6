/*
 * Lays out a season's hub: a framed window with a banner, three pages and their tabs, and the
 * popups above it. Build calls the two page functions it is given, adds the exchange page, and
 * stores the parts in the hub's fields, which LoadData and ShowPages later use. Pages, tabs and
 * headers share one order, so a page's index selects its tab and panel alike.
 */
namespace kwb.UI.LiveOpsLottery;

public abstract partial class LiveOpsGeneralPanel
{
    /// <summary>Canvas units: the room between the edges of a season's paper, and the paper's height.</summary>
    public const float Width = 948,
        Height = 1730;

    /// <summary>A season's framed paper under its ribbon.</summary>
    public static Node Window(SeasonLook look, Node ribbon, params ReadOnlySpan<Node?> body) =>
        Ui.Window(body)
            .Set<Image>(frame => frame.Sprite = Art.Get(look.Window))
            .Gap(16)
            .Size(1024, Height)
            .Set<Box>(box => box.Fit = default)
            .Headed(ribbon)
            .Pad(new Padding(38, 72, 38, 48))
            .Nudged(0, -30)
            .With(new Covered())
            .PopsIn();

    /// <summary>A season's picture, whose left is its emblem's.</summary>
    public static Node Banner(SeasonLook look, string sloganKey) =>
        Ui.Banner(look.Banner, Ui.Column(Ui.Body(sloganKey).Light()).Width(600).At(Spot.Right, -40, -4))
            .Size(Width, 220);

    /// <summary>The third page is always the exchange.</summary>
    protected static Node Build<T>(SeasonLook look, Func<T, Page> first, Func<T, Page> second)
        where T : LiveOpsGeneralPanel, new() =>
        Ui.Overlay<T>(hub =>
            {
                // Must come before the page functions run, because Look is derived from it and
                // they read Look.
                hub.eventType = look.Type;
                Page[] pages =
                [
                    first(hub),
                    second(hub),
                    new(
                        "SEASON_TAB_EXCHANGE",
                        TabItem.TabType.Exchange,
                        LiveOpsGeneralExchange.Build(out hub.exChange),
                        new()
                    ),
                ];
                (hub.tab1Header, hub.tab2Header, hub.tab3Header) = (pages[0].Header, pages[1].Header, pages[2].Header);
                // Width is what the window's side padding leaves of its 1024 units: 1024 - 38 - 38
                // = 948.
                hub.tabs = Ui.Row().Gap(44).Pad(new Padding(32, 10, 32, 0)).Width(Width);
                foreach (var page in pages)
                {
                    hub.tabs.With(TabItem.Build(page.Key, page.Type).As(out TabItem tab));
                    hub.tabItem.Add(tab);
                    // The header is built only here, after its page's body. The panels start
                    // hidden, and ShowPages decides which to reveal.
                    hub.panelTab.Add(Filling(page.Header.Build(look), page.Body).Hidden());
                }
                var window = Window(
                        look,
                        Ui.Ribbon(look.Key("TITLE"), look.Tone),
                        Filling([Banner(look, look.Key("SLOGAN")), .. hub.panelTab])
                            .Gap(16)
                            .InLanes(LaneOrder.TallestFirst),
                        hub.tabs
                    )
                    .Broad(pages.Length, Width)
                    .As(out hub.paper)
                    .With(Ui.CloseButton(out hub.closeBtn));
                // A change in the number of columns changes which pages stay. With one column all
                // three tabs show; with two, the first page stays and the other two keep tabs;
                // with three, no tabs are needed.
                hub.paper.Changed.Wire(hub.ShowPages);
                hub.closeButton = hub.closeBtn;
                return Ui.Layer(
                    window,
                    LiveOpsGeneralConfirmUnlockLogin.Build(look).As(out hub.confirmUnlockLogin),
                    BuyManyItemPopup.Build(look).As(out hub.buyManyItemPopup),
                    ConfirmBuyMega.Build(look).As(out hub.confirmBuyMega)
                );
            })
            .Hidden();

    /// <summary>A column that takes all the height that is left.</summary>
    public static Node Filling(params ReadOnlySpan<Node?> children) =>
        Ui.Column(children).Gap(14).Set<Box>(box => box.Fit = default).Tall();

    /// <summary>
    /// Also sets the hub's login field. The header handed out must be the one placed in the Page,
    /// since BuildPass has put the strip's controls into that very object.
    /// </summary>
    protected Node SignInPage(out LiveOpsGeneralHeaderLogin header) =>
        Filling((header = new()).BuildPass(Look), LiveOpsGeneralLogin.Build(out login, Look));

    protected Page TicketsPage()
    {
        var tabs = TabBar.Build(out var bar, "SEASON_TAB_SIGN_IN", "SEASON_TAB_MISSIONS");
        // ShowBadges marks sign-in as 0 and missions as 1, so this order must match both the tab
        // keys and those numbers. Missions start hidden behind sign-in.
        bar.pages = [SignInPage(out var header), LiveOpsGeneralMission.Build(out mission, Look).Hidden()];
        // Once set, this also makes the Mission tab's mark count days to claim, as both now lie
        // under that tab.
        ticketTabs = bar;
        return new("SEASON_TAB_TICKETS", TabItem.TabType.Mission, Filling([tabs, .. bar.pages]), header);
    }

    protected sealed record Page(string Key, TabItem.TabType Type, Node Body, LiveOpsGeneralHeaderBase Header);
}
