/*
 * Shows the discount packs of the chosen tab with the day milestones and a countdown, and keeps
 * their data fresh. The data is shared through GameDataManager and read through State; Fetch asks
 * the server for it and LoadUI draws from it. Show draws what is already held and then fetches, so
 * the panel may be drawn twice. Purchases come back to OnBuyDailyDiscount, which changes the held
 * data before it redraws. RenewInTime runs from the lobby, so it also renews the data while the
 * panel is closed.
 */
namespace kwb.UI;

/// <summary>The discount shop: packs that come back each day, week or month, a tab for each.</summary>
public sealed class DailyDiscountPanel : Panel, IBrowsingPopup
{
    /// <summary>Real seconds until the shop is asked again, should it not have answered, or its clock be behind.</summary>
    private const float RetryTime = 30;

    private static readonly string[] Scenes = ["Banner/Day", "Banner/Dusk", "Banner/Night"];

    public MilestoneDiscountUIController milestoneCtrl = null!;
    public RefreshCountdownDiscount countdownDiscount = null!;
    public TabBar tabs = null!;
    public Image bg = null!;
    public Node packsHolder = null!;

    /// <summary>
    /// The first entry of the stored answer, or null as long as there is none. It is looked up on
    /// each use, so a new answer takes effect without being passed on.
    /// </summary>
    public static DailyDiscountData? State => GameDataManager.dailyDiscountData?.data?.FirstOrDefault();

    public TypeDailyDiscount currentTab => (TypeDailyDiscount)tabs.Index;
    public List<PackDiscountUIController> currentPacks { get; private set; } = [];

    public static void ShowItem(List<BaseRewardData> rewards)
    {
        Lobby.showRewardItemsPanel.SetData(rewards, "Daily discount");
        Lobby.shopPanel.OnLoadShop(rewards);
    }

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        LoadUI();
        ReloadData();
        HalvoTracking.Instance.Track_Client_Enter_Shop("DailyDiscount", true);
    }

    public void ReloadData() => Fetch(this, LoadUI);

    public void LoadUI()
    {
        // Without data the panel keeps its present look until a fetch succeeds and calls this
        // again.
        if (State is not { } state)
            return;
        milestoneCtrl.Init(state.total_day, state.totalDaysPurchase, this);
        // The packs of all tabs share one list. They are filtered before they are numbered, so the
        // index is the place within the tab and starts at 0 in each.
        currentPacks = packsHolder.ShowEach(
            state.packsDiscount.Where(pack => pack.packType == currentTab).Index(),
            (PackDiscountUIController card, (int Index, PackDiscount Pack) entry) =>
                card.Init(entry.Pack, entry.Index, this)
        );
        bg.Sprite = Art.Get(Scenes[tabs.Index]);
        countdownDiscount.SwitchTabCountdown(currentTab);
        // Every tab gets its badge anew, not just the open one, since a purchase or a fetch can
        // change any of them.
        foreach (var tab in Enum.GetValues<TypeDailyDiscount>())
            tabs.SetBadge(
                (int)tab,
                News.Choice.If(state.packsDiscount.Exists(pack => pack.packType == tab && IsFree(pack)))
            );
    }

    /// <summary>
    /// Writes the result of a purchase into the held data, which spares a fetch before the redraw.
    /// </summary>
    public void OnBuyDailyDiscount(DailyDiscountReturn answer)
    {
        var bought = answer.data;
        if (State is { } state)
        {
            // A limit of 0 is what the cards and the badges read as bought. If a fetch has
            // meanwhile removed the pack, this step is skipped.
            state.packsDiscount.Find(pack => pack.packID == bought.packDiscount.packID)?.packPrice.buyLimit = 0;
            (state.total_day, state.totalDaysPurchase) = (bought.totalDay, bought.milestone);
        }
        LoadUI();
        ShowItem(bought.packDiscount.itemList);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        tabs.Chosen.Add(_ => LoadUI());
        // Fetches when the open tab's time is up, without waiting for the lobby's loop.
        countdownDiscount.onFinished.Add(ReloadData);
    }

    /// <summary>It is to be had for a video.</summary>
    private static bool IsFree(PackDiscount pack) => pack.packPrice is { priceType: CostType.Ads, buyLimit: > 0 };

    /// <summary>Its midnight is not that of the server's other features.</summary>
    private static IEnumerator<Wait> RenewInTime(TitleScreenController lobby)
    {
        while (true)
        {
            // Waits for the earliest end among the periods. While there is no data or no list of
            // ends, the comparison with null is false, so it goes on waiting.
            yield return Wait.Until(() => Clock.UnixSeconds >= State?.periodEnds?.Min());
            // Redraws the panel through the UI manager, because this loop belongs to the lobby and
            // holds no panel.
            Fetch(lobby, () => UIUtils.SharedInstance.ActionOn<DailyDiscountPanel>(panel => panel.LoadUI()));
            // Gives the answer time to replace the ends. If they still lie in the past afterwards,
            // the loop asks again every 30 seconds and not every frame.
            yield return Wait.RealSeconds(RetryTime);
        }
    }

    /// <summary>
    /// The answer may arrive after its screen is gone; it is then dropped whole, neither stored nor
    /// drawn. With a living screen it is stored first, as redraw reads it through State.
    /// </summary>
    private static void Fetch(Component screen, Action? redraw = null) =>
        Protocol_Set.Protocol_DailyDiscount_Request(answer =>
        {
            if (!screen.IsAlive())
                return;
            Lobby.mainGameUI.OnLoadDailyDiscount(answer);
            redraw?.Invoke();
        });

    /// <summary>
    /// Ties the shop to the lobby: the first fetch, the renewal loop and the home button, which is
    /// shown only once the feature is unlocked and data is there.
    /// </summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        lobby.KeepFresh(() => Fetch(lobby), GameFeatureUnlock.UNLOCK_DAILYDISCOUNT);
        lobby.Run(RenewInTime(lobby));
        lobby
            .mainGameUI.dailyDiscountBtn.Door.ShownWhen(GameFeatureUnlock.UNLOCK_DAILYDISCOUNT, () => State is not null)
            .Badged(() => News.Choice.If(State!.packsDiscount.Exists(IsFree)))
            .Opens(() => UIUtils.SharedInstance.ShowPopup<DailyDiscountPanel>());
    }

    [Template("Popups/" + nameof(DailyDiscountPanel))]
    private static Node Build() =>
        Ui.Popup<DailyDiscountPanel>(
            "DISCOUNT_TITLE",
            panel =>
                Ui.Column(
                        Ui.Banner(
                                Scenes[0],
                                Ui.Stack(280, 280, Ui.Rays(290), Ui.Icon("Shop/Stall", 250)).At(Spot.Left, 30),
                                RefreshCountdownDiscount
                                    .Build(out panel.countdownDiscount)
                                    .Width(500)
                                    .At(Spot.Right, -36, 12)
                            )
                            .As(out panel.bg)
                            .Wide(),
                        MilestoneDiscountUIController.Build(out panel.milestoneCtrl),
                        TabBar.Build(
                            out panel.tabs,
                            "DISCOUNT_TAB_DAILY",
                            "DISCOUNT_TAB_WEEKLY",
                            "DISCOUNT_TAB_MONTHLY"
                        ),
                        panel.packsHolder = Ui.Column(PackDiscountUIController.Build()).Gap(8)
                    )
                    .Gap(14),
            tone: Tone.Danger,
            width: 1010
        );
}
