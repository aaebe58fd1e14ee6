/*
 * Draws the manager's stock for this wave on a fixed set of cards and lets the player reroll it.
 * SetupUIElement is the one redraw: Show, ReRoll and a card's purchase all end up there, and it
 * reads the stock afresh from TownModManager. Both reroll buttons lead to ReRoll, which changes
 * the stock first, then redraws and saves. ShowButtons works out which buttons are visible from
 * rerollCount, CheckClickRefesh, the stage key and the tutorial flags, so it must run after any of
 * them changes.
 */
namespace kwb.UI;

/// <summary>The trader's stock of the day. A stage has one free reroll of it, and then one for a video.</summary>
public sealed partial class TownModTraderPanel : Panel
{
    private const string TrackingName = "townmod_trader_popup";
    private const int MaxRerolls = 2;

    /// <summary>Real seconds between two cards popping in.</summary>
    private const float CardGap = 0.1f;

    public List<TownModTraderEntry> listTownModTraderEntry = [];
    public Node outOfStockText = null!,
        img_ads = null!,
        arrowTut = null!;
    public Button adsRerollBtn = null!,
        freeRerollBtn = null!;

    /// <summary>Opens the day traders.</summary>
    public Button servicesBtn = null!;
    public ItemInfoUI itemInfoUI = null!;
    /// <summary>
    /// Counts free and video rerolls together, up to MaxRerolls.
    /// </summary>
    public int rerollCount;

    /// <summary>The tutorial's arrow has been shown since the panel opened.</summary>
    private bool checkShowTut;
    private Action? traderCloseCallback;

    /// <summary>The free reroll has been used.</summary>
    public bool CheckClickRefesh { get; private set; }

    private static TownModManager Mods => TownModManager.ShareInstance;
    private static string StageKey => $"{SelectedMap.Stage.stageID}";

    public override void Show()
    {
        base.Show();
        Town.Play(SoundName.Trader_Shop_Open);
        HalvoTracking.Instance.Track_Client_Popup(TrackingName, "open");
        SetupUIElement();
    }

    public override void Hide()
    {
        arrowTut.Hide();
        itemInfoUI.Hide();
        base.Hide();
        HalvoTracking.Instance.Track_Client_Popup(TrackingName, "close");
        checkShowTut = false;
        // Cleared before the call, so it runs once per setting, and a callback that sets a new one
        // does not have it wiped.
        var callback = traderCloseCallback;
        traderCloseCallback = null;
        callback?.Invoke();
    }

    public void SetupUIElement()
    {
        TownModManager.TraderBadge?.Hide();
        ShowButtons();
        // Goes by the offers in the list, sold ones included, so a stock that is bought up but
        // still listed does not show this text.
        outOfStockText.SetActive(Mods.listTownModThisWave.Count == 0);
        // Zip stops at the shorter list, so cards beyond the last offer would otherwise keep
        // showing an old one.
        listTownModTraderEntry.ForEach(card => card.Hide());
        foreach (var (i, (card, (mod, cost))) in listTownModTraderEntry.Zip(Mods.listTownModThisWave).Index())
        {
            card.SetTownModData(mod, cost, null);
            // The cards come in one after another: the first at 0, the second at 0.1, the third at
            // 0.2 seconds.
            card.SetDelayShowAndShow(i * CardGap);
        }
    }

    public void OnReroll()
    {
        // A count of 0, as ResetOnNewWave leaves it, needs no video. ShowButtons hides the video
        // icon by the same test.
        if (rerollCount == 0)
            ReRoll();
        else
            AdsManager.Instance.ShowRewardAds(ReRoll, "RerollTrader");
    }

    public void ReRoll()
    {
        // Marks the free reroll of this stage as used. It is kept outside the panel, so a new
        // panel with its fields at their defaults does not offer it again.
        PlayerDataPrefabs.OneTimePerChapter = StageKey;
        rerollCount++;
        Mods.GetTownModListThisWave();
        SetupUIElement();
        // Comes last so that the save is made with the new stock in place.
        LevelManager.Current.SaveBattleData();
    }

    public void ShowTowmodPicked(Sprite? sprite, string name, string description) =>
        itemInfoUI.Show(sprite, name, description);

    public void EnableArrowTut()
    {
        arrowTut.Show();
        checkShowTut = true;
        ShowButtons();
    }

    /// <summary>
    /// Leaves checkShowTut set, so the reroll and services buttons stay hidden until Hide clears
    /// it.
    /// </summary>
    public void DisableArrowTut()
    {
        arrowTut.Hide();
        ShowButtons();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        adsRerollBtn.AddListener(OnReroll);
        freeRerollBtn.AddListener(RerollForFree);
        servicesBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<TradingPanel>());
    }

    [Template("Popups/TownModTraderPanel")]
    private static Node Build()
    {
        // Built ahead because the body below needs it for itemInfoUI, though it is added to the
        // popup itself and not to the column.
        var toast = ItemInfoUI.Build();
        return Ui.Popup<TownModTraderPanel>(
                "TRADER_TITLE",
                panel =>
                {
                    // Built once and hidden; each redraw fills the same cards again.
                    Node[] cards =
                    [
                        .. Enumerable
                            .Range(0, TownModManager.StockSize)
                            .Select(_ => TownModTraderEntry.Build().Hidden()),
                    ];
                    panel.listTownModTraderEntry = [.. cards.Select(card => card.Require<TownModTraderEntry>())];
                    panel.itemInfoUI = toast.Require<ItemInfoUI>();
                    // The arrow hangs on the first card, so it points at the first offer.
                    cards[0]
                        .With(
                            panel.arrowTut = Ui.Icon("Icons/ArrowDown", 110)
                                .On(Spot.TopRight, -130, 0)
                                .Bobbing(20)
                                .Hidden()
                        );
                    return Ui.Column(
                        Ui.Column(cards),
                        panel.outOfStockText = Ui.Body("TRADER_OUT_OF_STOCK"),
                        Ui.Row(
                            Ui.Button(out panel.freeRerollBtn, "TRADER_FREE_REROLL", "Icons/Refresh")
                                .Means(Role.Loss)
                                .Width(440),
                            Ui.Button(
                                out panel.adsRerollBtn,
                                Tone.Primary,
                                Ui.Row(panel.img_ads = Ui.Icon("Icons/Video", 68), Ui.Number("TOWNMOD_REROLL")).Gap(10)
                            ),
                            Ui.Button(out panel.servicesBtn, "TRADER_SERVICES", "Icons/Scroll", Tone.Teal)
                        )
                    );
                },
                width: 1020
            )
            .With(toast);
    }

    private struct Rerolls
    {
        public int all;
        public bool hasUsedFree;
    }

    /// <summary>
    /// Reads and restores the panel's two reroll fields. If there is no panel to read, the default
    /// of 0 and false stands; on restoring, one is asked for only when the count is above 0.
    /// </summary>
    [RunShare("trader_rerolls")]
    private static RunShare ShareRerolls() =>
        RunShare.Of(
            () =>
            {
                Rerolls rerolls = default;
                UIUtils.SharedInstance.ActionOn<TownModTraderPanel>(panel =>
                    rerolls = new() { all = panel.rerollCount, hasUsedFree = panel.CheckClickRefesh }
                );
                return rerolls;
            },
            rerolls =>
                UIUtils.SharedInstance.ActionOn<TownModTraderPanel>(
                    panel => (panel.rerollCount, panel.CheckClickRefesh) = (rerolls.all, rerolls.hasUsedFree),
                    create_new: rerolls.all > 0
                )
        );

    private void RerollForFree()
    {
        // Set before ReRoll, whose redraw then swaps the free button for the video one.
        CheckClickRefesh = true;
        ReRoll();
    }

    /// <summary>
    /// Traced through a stage: at count 0 the free button shows; after it, the flag is set and the
    /// count is 1, so the video button shows; after the video the count is 2 and neither does.
    /// </summary>
    private void ShowButtons()
    {
        var isLesson = Mods.forceHideRerollTM || checkShowTut;
        freeRerollBtn.Node.SetActive(!isLesson && !CheckClickRefesh && PlayerDataPrefabs.OneTimePerChapter != StageKey);
        adsRerollBtn.Node.SetActive(!isLesson && CheckClickRefesh && rerollCount < MaxRerolls);
        img_ads.SetActive(rerollCount > 0);
        servicesBtn.Node.SetActive(!isLesson);
    }
}
