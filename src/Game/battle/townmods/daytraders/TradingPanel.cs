/*
 * Lists the traders held by CacheConfig, one TraderEntryUI row for each, with at most one of two
 * banners below. Show fills the rows, chooses the banner and then holds the pause, which Hide
 * releases. Purchases and the banners' callbacks run SetupTradersElementUI again without choosing
 * a new banner.
 */
namespace kwb.UI;

/// <summary>The day traders' services. The game is paused while it is open.</summary>
public sealed class TradingPanel : Panel
{
    private const string TrackingName = "trader_popup";
    /// <summary>
    /// Matches the three services of DayTraders.Create. Rows and traders are paired by position up
    /// to the shorter list, so a fourth trader would get no row.
    /// </summary>
    private const int Rows = 3;

    /// <summary>Purchases on this device before an offer's banner is shown.</summary>
    private const int PurchasesBeforeBanner = 2;

    /// <summary>Changes its sign at each opening, so that the banners take turns.</summary>
    private static int lastIndexBannerShow = 1;

    public List<TraderEntryUI> listUIs = [];
    public SuperMonthlyCardBanner superMonthlyCardBanner = null!;
    public CRMRetryPackageSpecials needMoreGemsBanner = null!;

    private static List<Trader> Traders => CacheConfig.SharedInstance.avaliable_Traders;

    public override void Show()
    {
        base.Show();
        SetupTradersElementUI();
        SetupBanner();
        HalvoTracking.Instance.Track_Client_Popup(TrackingName, "open");
        // Hide releases with the same panel as the holder, so the two calls have to stay paired.
        PauseController.SharedInstance.Hold(this);
    }

    public override void Hide()
    {
        base.Hide();
        HalvoTracking.Instance.Track_Client_Popup(TrackingName, "close");
        PauseController.SharedInstance.Release(this);
    }

    public void SetupTradersElementUI()
    {
        foreach (var (row, trader) in listUIs.Zip(Traders))
        {
            row.SetupTrader(trader);
            row.Node.SetActive(trader.IsOfUse);
        }
    }

    public void SetupBanner()
    {
        CRMManager.SetActiveCRMRetryPackage(needMoreGemsBanner, SetupTradersElementUI);
        // Counts purchases over all traders together, so one fever and one wood loan already make
        // 2.
        var isRegular = Traders.Sum(trader => trader.FreeUse) >= PurchasesBeforeBanner;
        // The sign flips only if the first two conditions hold, so an opening without a ready card
        // does not use up a turn. From 1, the first flip gives -1 and shows the card; the next
        // gives 1 and shows it only if the other banner is not ready.
        var showsCard =
            isRegular
            && superMonthlyCardBanner.isReady
            && ((lastIndexBannerShow *= -1) < 0 || !needMoreGemsBanner.isReadyToShow);
        if (showsCard || !isRegular)
            needMoreGemsBanner.Hide();
        superMonthlyCardBanner.Node.SetActive(showsCard);
        if (showsCard)
            superMonthlyCardBanner.SetData(SetupTradersElementUI);
    }

    [Template("Popups/TradingPanel")]
    private static Node Build() =>
        Ui.Popup<TradingPanel>(
            "TRADER_SERVICES",
            panel =>
            {
                Node[] rows = [.. Enumerable.Range(0, Rows).Select(_ => TraderEntryUI.Build())];
                panel.listUIs = [.. rows.Select(row => row.Require<TraderEntryUI>())];
                return Ui.Column(
                    Ui.Body("TRADER_SERVICES_HINT"),
                    Ui.Column(rows),
                    CRMRetryPackageSpecials.Build().As(out panel.needMoreGemsBanner),
                    SuperMonthlyCardBanner.Build().As(out panel.superMonthlyCardBanner).Hidden()
                );
            },
            tone: Tone.Teal,
            width: 1020
        );
}
