/*
 * Shows one campaign as a strip with a title, a countdown and one of two right-hand parts: reward
 * tiles with a price button, or a text with a button that opens the campaign's popup. Setup stores
 * the campaign in currentData, which the click handlers read later, so it has to run before either
 * button is used. OnFirstFrame connects the buttons, and hides the strip when the countdown ends.
 * The value of placement decides what happens to the surrounding screen after a click.
 */
namespace kwb.UI.CRM;

/// <summary>Advertises an active campaign inside another screen. One of template 1 can be bought from here.</summary>
public sealed class CRMBanner : Component
{
    /// <summary>
    /// The placement where a click leaves the surrounding panel open and a purchase does not open
    /// the reward popup.
    /// </summary>
    public const string EndScreen = "end_screen";
    public const float Height = 170;
    private const int AchievementsTab = 2;

    public Label bannerTitle = null!,
        bannerConent = null!;
    public Countdown timeLeft = null!;
    public Image background = null!;
    public Node template1Panel = null!,
        template2Panel = null!;
    public RewardTiles items = null!;
    public PriceButton price = null!;
    public Button btnShowPopup = null!;

    /// <summary>The screen that holds it, for analytics.</summary>
    public string placement = "";

    private CRMCampaignData currentData = WireJson.Blank<CRMCampaignData>();

    public int GetDefaultBannerID => Campaigns.DefaultId(CRMAssetType.Banner, currentData.campaignTemplate);

    /// <summary>What it takes from the height of its screen's list.</summary>
    public float RoomTaken => Node.ActiveSelf && timeLeft.SecondsLeft > 0 ? Height + Theme.Gap : 0;

    /// <summary>
    /// Does not make the banner visible: Build leaves it hidden, and the caller has to activate its
    /// node. currentData is assigned first because GetDefaultBannerID reads the template from it
    /// when the picture is chosen below.
    /// </summary>
    public void Setup(CRMCampaignData data)
    {
        (currentData, bannerTitle.Text) = (data, data.Title);
        timeLeft.Until(data.EndsAt);
        // A campaign of template 1 whose pack list is null or empty gets no pack, and so falls
        // back to the second panel with its view button.
        var pack = data.campaignTemplate == 1 ? data.IapPacks?.FirstOrDefault() : null;
        template1Panel.SetActive(pack is not null);
        template2Panel.SetActive(pack is null);
        if (pack is not null)
        {
            price.SetPriceOf(pack);
            // At most three rewards are passed on, even if the pack holds more.
            items.Set(pack.campaignRewardList?.Take(3));
        }
        background.Sprite = data.Picture(CRMAssetType.Banner, GetDefaultBannerID);
    }

    public void ShowCRM()
    {
        ReportClick();
        if (placement != EndScreen)
            Node.GetInParents<Panel>()?.Hide();
        // The callback looks at currentData when it runs, not now, so a campaign bought in the
        // meantime hides the banner and any other leaves it visible.
        Lobby.crmPopupPanel.CheckAndShowCampaign(
            currentData,
            multiplePopup: false,
            () => Node.SetActive(!currentData.IsPurchased)
        );
    }

    /// <summary>
    /// Relies on Setup having found a pack: the price button sits in template1Panel, which is
    /// active only then, and so the first entry of IapPacks exists.
    /// </summary>
    public void OnBuyPackage()
    {
        ReportClick();
        this.BuyCampaignPack(
            nameof(CRMBanner),
            currentData.campaignID,
            currentData.IapPacks[0],
            () =>
            {
                this.Hide();
                if (placement != EndScreen)
                    Lobby.rewardPopup.ShowTab(AchievementsTab);
            }
        );
    }

    protected override void OnFirstFrame()
    {
        price.button.AddListener(OnBuyPackage);
        btnShowPopup.AddListener(ShowCRM);
        timeLeft.Ended.Add(this.Hide);
    }

    /// <summary>
    /// Called at the start of both handlers, so a click on the price counts even if no purchase
    /// follows.
    /// </summary>
    private void ReportClick() =>
        EventTracking.Instance.Track_Client_Iap_Banner(
            placement,
            "click",
            currentData.campaignID,
            currentData.campaignName
        );

    public static Node Build() =>
        Ui.Piece<CRMBanner>(banner =>
                Strip(
                    out banner.background,
                    Ui.Column(
                            Ui.Number(out banner.bannerTitle).TextScale(0.9f).Left(),
                            Ui.Countdown(out banner.timeLeft)
                        )
                        .Gap(4)
                        .Align(Spot.Left),
                    banner.template1Panel = Counter(out banner.items, out banner.price),
                    banner.template2Panel = Ui.Row(
                            Ui.Small("IAP_BEST_VALUE_DEAL_1+2_DESCRIPTION").As(out banner.bannerConent).Light(),
                            Ui.Button(out banner.btnShowPopup, "CAMPAIGN_VIEW", Tone.Accent)
                                .Means(Role.Page)
                                .Size(200, 110)
                                .TextScale(0.9f)
                        )
                        .Width(480)
                )
            )
            .Hidden();

    /// <summary>A row on a campaign's wide, low picture.</summary>
    public static Node Strip(out Image picture, params ReadOnlySpan<Node?> pieces) =>
        Ui.Surface("Strip", "CRMAsset/3002", Color.White)
            .Size(864, Height)
            .As(out picture)
            .With(Ui.Row(pieces).Gap(8).Fill(new Padding(28, 10, 20, 10)));

    /// <summary>
    /// The right-hand part for a campaign that can be bought in place; the caller fills the tiles
    /// and the price through the out parameters.
    /// </summary>
    public static Node Counter(out RewardTiles items, out PriceButton price) =>
        Ui.Row(RewardTiles.Build(out items, 88), PriceButton.OnCard(out price, 210, "Buy")).Gap(4).Width(520);
}
