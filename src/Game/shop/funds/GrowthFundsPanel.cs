/*
 * Shows the funds in tabs, sells the premium track and claims tiers. Everything drawn comes from
 * GameDataManager.FundsDataRespone by way of Fund.Of, so each answer is stored there first and
 * LoadDataUI called next. The home button fetches before the panel is shown; Show and a change of
 * tab go through OpenTab, which also scrolls, while purchases and claims redraw without moving the
 * list. Rows report taps to ClickReward, and OnCollected stores the claim's answer.
 */
namespace kwb.UI;

/// <summary>The four funds, a tab each: rewards for progress on a free track, and on one that is bought.</summary>
public sealed class GrowthFundsPanel : Panel, IBrowsingPopup
{
    private const int PurchaseFlow = 4;

    /// <summary>By tab. The name is that of its picture under "Funds/" and, in capitals, of its texts after "FUND_".</summary>
    private static readonly (string Name, string Scene, Tone Tone)[] Looks =
    [
        ("Growth", "Banner/Day", Tone.Confirm),
        ("Treasure", "Banner/Vault", Tone.Accent),
        ("Challenge", "Banner/Dusk", Tone.Primary),
        ("Meteor", "Banner/Night", Tone.Epic),
    ];

    public TabBar tabs = null!;
    public Label reachedText = null!;
    public PriceButton buyPremium = null!;
    public Node boughtPremium = null!,
        levels = null!;
    public ScrollView scrollRect = null!;

    /// <summary>The track that was last bought here.</summary>
    private int currentID;

    public TypeTab currentTab => (TypeTab)tabs.Index;
    public List<GrowthFundsRow> Rows { get; private set; } = [];

    protected override Node Layer => UIUtils.SharedInstance.below_header_transform;

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        OpenTab();
        HalvoTracking.Instance.Track_Client_Trigger_Iam(PurchaseFlow);
    }

    /// <summary>
    /// Claims made here can change what the lobby has to announce, so its badges are checked again.
    /// </summary>
    public override void Hide()
    {
        base.Hide();
        Lobby.OnCheckNotification();
    }

    /// <summary>
    /// Draws the open tab from the stored data and refreshes the badges of all tabs. It sends
    /// nothing, so it can be called after any change of that data.
    /// </summary>
    public void LoadDataUI()
    {
        var fund = Fund.Of(currentTab);
        foreach (var tab in Enum.GetValues<TypeTab>())
            tabs.SetBadge((int)tab, News.Gift.If(Fund.Of(tab).HasNews));
        // The second track is the one for sale. A fund without it shows neither the price nor the
        // tick.
        var premium = fund.Tracks.ElementAtOrDefault(1);
        var isBought = premium is not null && fund.IsOpen(premium);
        buyPremium.SetMoney(premium?.packID ?? 0);
        buyPremium.Node.SetActive(premium is not null && !isBought);
        boughtPremium.SetActive(isBought);
        reachedText.Text = CaptionOf(fund.Reached);
        // The free track decides how many rows there are and what level each is labelled with; the
        // premium track adds its tier of the same index.
        Rows = levels.ShowEach(
            (fund.Tracks.FirstOrDefault()?.rewardDatas ?? []).Index(),
            (GrowthFundsRow row, (int Index, BaseRewardData Line) tier) =>
                row.SetData(fund, tier.Index, CaptionOf(tier.Line.levelRequired), Looks[tabs.Index].Tone)
        );
    }

    /// <summary>
    /// The id is kept in currentID while it is passed on, before any answer can arrive.
    /// </summary>
    public void BuyGrowthFunds(int id) =>
        this.BuyPack<FundsDataRespone>(
            currentID = id,
            Protocol_Set.Protocol_BuyGrowthFunds_Request,
            answer =>
            {
                // Stored before LoadDataUI, which would otherwise draw the track as not yet
                // bought.
                GameDataManager.FundsDataRespone = answer;
                AudioManager.Instance.PlaySound(SoundName.Show_Reward);
                LoadDataUI();
            },
            Reload
        );

    public void ClickReward(int id, int level) =>
        this.SendChange<ClaimGrowthFundData>(
            (success, fail) => Protocol_Set.Protocol_ClaimGrowthFunds_Request(id, level, success, fail),
            answer => OnCollected(answer.data),
            Reload
        );

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The fund is looked up at the tap, as the tab may have changed since the listener was
        // added. LoadDataUI shows the button only if there is a second track.
        buyPremium.button.AddListener(() => BuyGrowthFunds(Fund.Of(currentTab).Tracks[1].packID));
        tabs.Chosen.Add(_ => OpenTab());
    }

    /// <summary>
    /// The answer is stored even if the screen is gone, since the home badge reads it too; only the
    /// follow-up is left out then.
    /// </summary>
    private static void Fetch(Component screen, Action? next = null, Action? failed = null) =>
        Protocol_Set.Protocol_Funds_Request(
            answer =>
            {
                GameDataManager.FundsDataRespone = answer;
                if (screen.IsAlive())
                    next?.Invoke();
            },
            failed
        );

    private void Reload() => Fetch(this, LoadDataUI);

    /// <summary>Draws the tab, and scrolls to the first tier to collect, or else to the last that is reached.</summary>
    private void OpenTab()
    {
        // Must come first, because it fills Rows and sets the badges that the search below reads.
        LoadDataUI();
        var fund = Fund.Of(currentTab);
        // Looks at the badges as just drawn, on either track; -1 if nothing waits.
        var waiting = Rows.FindIndex(row => row.free.noti.ActiveSelf || row.premium.noti.ActiveSelf);
        // With tiers at 5, 10 and 15 and 12 reached this is index 1. With 3 reached it is -1,
        // which is raised to 0 below, so the list starts at the top.
        var reached = fund
            .Tracks.FirstOrDefault()
            ?.rewardDatas.FindLastIndex(tier => tier.levelRequired <= fund.Reached);
        if (Rows.Count > 0)
            scrollRect.FocusOnItem(Rows[waiting >= 0 ? waiting : Math.Max(reached ?? 0, 0)].Node.Box());
    }

    /// <summary>
    /// Used for both the reached value and the labels of the rows, so the two read alike. The unit
    /// follows the open tab, not the fund passed around.
    /// </summary>
    private string CaptionOf(double value) =>
        currentTab switch
        {
            TypeTab.treasureFunds => LOCHelper.Format("FLOOR_CURRENT", value),
            TypeTab.meteorFunds => UtilityGame.ConvertKMT((float)value),
            _ => $"{value}",
        };

    private void OnCollected(GrowthDataClaimReward claim)
    {
        // The claim brings the state of all four funds in another shape, so it is repacked into
        // the form that Fund.Of reads. A fund left out here would look empty until the next fetch.
        GameDataManager.FundsDataRespone = new()
        {
            data = new()
            {
                growth_funds = claim.growth_funds,
                treasure_funds = claim.treasure_funds,
                challenge_funds = claim.challenge_funds,
                meteor_funds = claim.meteor_funds,
                currentValue = claim.currentValue,
            },
        };
        LoadDataUI();
        var source = IAPManager.Instance.GetProducIdFromItemId(currentID);
        Lobby.showRewardItemsPanel.SetData(claim.rewardDatas, source, isIAPPurchase: true);
    }

    /// <summary>
    /// Keeps the funds fresh in the lobby for the badge. A tap on the button fetches once more and
    /// passes Show as the step to take after the answer.
    /// </summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        lobby.KeepFresh(() => Fetch(lobby), GameFeatureUnlock.UNLOCK_GROWFUND);
        lobby
            .mainGameUI.growFundBtn.Door.ShownWhen(GameFeatureUnlock.UNLOCK_GROWFUND)
            .BadgedWhen(() => Fund.AnyHasNews)
            .Opens(() =>
                lobby.OpenWithAnswer((done, failed) => Fetch(lobby, done, failed), lobby.growthFundsPanel.Show)
            );
    }

    [Template("Popups/" + nameof(GrowthFundsPanel))]
    private static Node Build() =>
        Ui.Popup<GrowthFundsPanel>(
            "FUNDS_TITLE",
            panel =>
                Ui.Column(
                        TabBar.Build(out panel.tabs, [.. Looks.Select(look => KeyOf(look.Name))]),
                        panel.tabs.Pages([
                            .. Looks.Select(look =>
                                Ui.Banner(look.Scene, $"Funds/{look.Name}", KeyOf(look.Name) + "_SLOGAN")
                            ),
                        ]),
                        Ui.Stack(
                            820,
                            170,
                            Ui.Column(Ui.Heading("GLOBAL_FREE").TextScale(0.8f), Ui.Icon("Icons/Gift", 104))
                                .Gap(0)
                                .Width(280)
                                .At(Spot.Left),
                            Ui.Column(Ui.Small("FUND_REACHED"), Ui.Heading(out panel.reachedText).Wide())
                                .Gap(0)
                                .Width(230),
                            Ui.Column(
                                    Ui.Heading("FUND_PREMIUM").TextScale(0.8f),
                                    PriceButton.OnCard(out panel.buyPremium, 280),
                                    panel.boughtPremium = Ui.Icon("Icons/Tick", 104).Hidden()
                                )
                                .Gap(0)
                                .Width(280)
                                .At(Spot.Right)
                        ),
                        Ui.List(out panel.levels, 760, GrowthFundsRow.Build())
                            .As(out panel.scrollRect)
                            .Set<ScrollView>(_ => panel.levels.Gap(0))
                    )
                    .Gap(12),
            tone: Tone.Confirm
        );

    /// <summary>
    /// "Growth" becomes FUND_GROWTH, and its slogan FUND_GROWTH_SLOGAN. The invariant form keeps
    /// the keys the same under every system language, such as Turkish with its dotted capital I.
    /// </summary>
    private static string KeyOf(string name) => $"FUND_{name.ToUpperInvariant()}";
}
