/*
 * Draws the lobby's card screen from the shared card list and sends the player's buys, claims and
 * gem videos. Show draws the list already held, then fetches a new one and draws again when the
 * answer comes; the turn of the day fetches too. A buy or claim runs from a MonthlyCardView's
 * button through BuyMonthyCard or ClaimMonthyCard to MonthlyCards, which stores the answer in
 * GameDataManager before it calls back to redraw. Build fills the public fields, so it must come
 * before OnFirstFrame binds the buttons and before LoadDataUI draws.
 */
namespace kwb.UI;

/// <summary>The lobby's card screen: the three main cards, and gems for a video.</summary>
public sealed class MonthlyCardPanel : Panel, IBrowsingPopup
{
    /// <summary>
    /// GemsForVideo is only what the tile displays. The gems paid out are those listed in the
    /// answer that OnGemsGranted receives.
    /// </summary>
    private const int GemsForVideo = 50,
        PurchaseFlow = 2;

    public MonthlyCardView adFree = null!,
        monthly = null!,
        lifetime = null!;
    public BasicItem adsItem = null!;
    public PriceButton ads = null!;

    /// <summary>All but the ad-free card. It comes with the feature.</summary>
    public Node others = null!;

    public MonthlyCardView[] Cards => [adFree, monthly, lifetime];

    /// <summary>
    /// A profile without a limit record counts as no videos left, so the button then shows as
    /// claimed.
    /// </summary>
    private static int VideosLeft => GameDataManager.LoginData.limit_record?.limit_ads_monthly_card_shop ?? 0;

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        LoadDataUI();
        MonthlyCards.Fetch(this, LoadDataUI);
        HalvoTracking.Instance.Track_Client_Trigger_Iam(PurchaseFlow);
    }

    public void LoadDataUI()
    {
        foreach (var card in Cards)
            card.Draw();
        // Hides the monthly card, the lifetime card and the video row together while the feature
        // is locked; the ad-free card stays, if it is listed.
        others.SetActive(GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_MONTHLYCARD));
        adsItem.SetData(
            new BaseRewardData
            {
                type = ResourceType.Gem,
                itemId = ItemIds.Gem,
                currentRarity = Rarity.Good,
                value = GemsForVideo,
            }
        );
        if (VideosLeft > 0)
            ads.Set(CostType.Ads);
        else
            ads.SetSold("UI_CLAIMED");
    }

    /// <summary>
    /// ReloadData runs after a failed buy too, since BuyCard calls back whatever the outcome.
    /// </summary>
    public void BuyMonthyCard(int packID) => this.BuyCard(packID, ReloadData);

    public void ClaimMonthyCard(int packID) => this.ClaimCard(packID, LoadDataUI);

    public void GetGemAdsMonthlyCard()
    {
        // Checked again at the tap, so that with 0 videos left no video or request starts.
        if (VideosLeft > 0)
            this.SendChangeAfterVideo<GemRewardMonthlyCardDataResponse>(
                "ads_monthly_card",
                Protocol_Set.Protocol_GemAdsMonthlyCard_Request,
                OnGemsGranted,
                LoadDataUI
            );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        foreach (var card in Cards)
            card.Bind(BuyMonthyCard, ClaimMonthyCard);
        ads.button.AddListener(GetGemAdsMonthlyCard);
        // The new list is asked for only in CatchUp's callback. If the panel is gone when the list
        // arrives, Fetch still stores it but skips the redraw.
        Lobby.DayTurned.Add(() => Protocol_Set.CatchUp(this, () => MonthlyCards.Fetch(this, LoadDataUI)));
    }

    /// <summary>A new card changes what patrols and the modes allow today.</summary>
    private void ReloadData()
    {
        LoadDataUI();
        Lobby.RefreshFeatures();
    }

    private void OnGemsGranted(GemRewardMonthlyCardDataResponse answer)
    {
        // Must come before LoadDataUI, which reads this count: an answer of 0 turns the button to
        // claimed at once. Without a limit record the assignment is skipped.
        GameDataManager.LoginData.limit_record?.limit_ads_monthly_card_shop = answer.data.user.limitAdsMonthlyCard;
        LoadDataUI();
        Lobby.showRewardItemsPanel.SetData(answer.data.gemRewardItemList, MonthlyCards.RewardSource);
        Protocol_Set.Protocol_UpdateProfile_Request(GameDataManager.LoginData, GameDataManager.ReloadLoginData);
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        // A player with a subscription that pays daily gets the button even while the feature is
        // locked, and so can still collect.
        lobby
            .mainGameUI.vipBtn.Door.ShownWhen(GameFeatureUnlock.UNLOCK_MONTHLYCARD)
            .OrWhen(() => MonthlyCards.PayDaily)
            .Badged(() => MonthlyCards.CurrentNews)
            .Opens(Open);

        static void Open()
        {
            // An unlisted ad-free card, or a list not yet fetched, skips only the tracking; the
            // popup opens regardless.
            if (MonthlyCards.At(MonthlyCards.AdFree) is { } card)
                HalvoTracking.Instance.Track_Client_Click_Item(
                    "main_menu",
                    $"{card.packID}",
                    "",
                    0,
                    "cash",
                    card.price?.value
                );
            UIUtils.SharedInstance.ShowPopup<MonthlyCardPanel>();
        }
    }

    [Template("Popups/" + nameof(MonthlyCardPanel))]
    private static Node Build() =>
        Ui.Popup<MonthlyCardPanel>(
            "CARDS_TITLE",
            panel =>
                Ui.Column(
                        MonthlyCardView.Build(out panel.adFree, MonthlyCards.AdFree, "AdFree", Tone.Teal),
                        panel.others = Ui.Column(
                                MonthlyCardView.Build(out panel.monthly, MonthlyCards.Monthly, "Monthly", Tone.Epic),
                                MonthlyCardView.Build(
                                    out panel.lifetime,
                                    MonthlyCards.Lifetime,
                                    "Lifetime",
                                    Tone.Accent
                                ),
                                Ui.Well(
                                        Ui.Row(
                                            BasicItem.Build(108).As(out panel.adsItem),
                                            Ui.Small("CARD_VIDEO_GEMS").Left(),
                                            PriceButton.OnCard(out panel.ads)
                                        )
                                    )
                                    .Pad(16, 10)
                            )
                            .Gap(10)
                    )
                    .Gap(10),
            tone: Tone.Epic,
            width: 1000
        );
}
