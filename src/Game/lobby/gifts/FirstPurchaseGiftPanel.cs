/*
 * Presents the gift for a first purchase: its button leads to the shop before one, and claims the
 * gift after it. The static Gift is what ties the parts together, as Fetch fills it, the home
 * button is shown while it is set, and Withdraw clears it. SetUp hands Fetch to the lobby to keep
 * the gift fresh. A claim is answered in OnUpdateClaim, with Fetch as the second callback.
 */
namespace kwb.UI;

/// <summary>Shows the gift that comes with the first purchase, and hands it over after one.</summary>
public sealed class FirstPurchaseGiftPanel : Panel, IBrowsingPopup
{
    public Button browseShopBtn = null!,
        claimBtn = null!;
    public Label slogan = null!;
    public RewardTiles _items = null!;
    public List<BaseRewardData> listFirstPurchaseReward = [];

    /// <summary>What the server lists; null before the feature opens, and once the gift is taken.</summary>
    public static List<BaseRewardData>? Gift { get; private set; }

    public static bool IsEarned => GameDataManager.LoginData.purchaseCount > 0;

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        // The two conditions are opposites, so one button is visible per opening. They are settled
        // here, and the panel has to be shown again to follow a change in purchaseCount.
        browseShopBtn.Node.SetActive(!IsEarned);
        claimBtn.Node.SetActive(IsEarned);
        LOCHelper.SetLOCTextAndFontByKey(slogan, IsEarned ? "FIRST_GIFT_EARNED" : "FIRST_GIFT_SLOGAN");
        // A gift that is not loaded or already withdrawn becomes an empty list, so the tiles are
        // not handed null.
        SetData(Gift ?? []);
        HalvoTracking.Instance.Track_Client_Trigger_Iam(0);
    }

    public void SetData(List<BaseRewardData> rewards)
    {
        _items.Set(listFirstPurchaseReward = rewards);
        AudioManager.Instance.PlaySound(SoundName.Show_Reward);
    }

    public void OnBrowseShop()
    {
        Lobby.ShowpanelByType(ScreenType.Shop);
        HalvoTracking.Instance.Track_Client_Enter_Meta("shop", nameof(FirstPurchaseGiftPanel));
        HalvoTracking.Instance.Track_Client_Enter_Shop("0");
        Hide();
    }

    public void OnClaim() =>
        this.SendChange<BuyPackDataResponse>(
            Protocol_Set.Protocol_ClaimFirstPurchaseReward_Request,
            OnUpdateClaim,
            Fetch
        );

    public void OnUpdateClaim(BuyPackDataResponse answer)
    {
        // The rewards come from the answer and not from Gift, which Withdraw may clear right
        // after.
        Lobby.showRewardItemsPanel.SetData(answer.data.rewards, "FirstPurchase");
        // The user data in the answer is taken as the sign that the gift has been handed over.
        // Without it, Gift and the home button stay as they are.
        if (answer.data.userData is not null)
            Withdraw();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        browseShopBtn.AddListener(OnBrowseShop);
        claimBtn.AddListener(OnClaim);
    }

    private static void Fetch() =>
        Protocol_Set.Protocol_GetFirstPurchaseReward_Request(answer =>
        {
            // Takes the first item of the first pack. An answer with an empty list, or a first
            // pack without items, means that there is no gift and withdraws it. An answer without
            // data says nothing either way, so the known gift is kept.
            if (answer.data is [{ packItems: [var gift, ..] }, ..])
                Gift = gift.rewards;
            else if (answer.data is not null)
                Withdraw();
        });

    /// <summary>
    /// Clears the gift and also closes the two places that may still show it, this panel and the
    /// pack in the shop. The null checks let it run when there are no popups or no lobby.
    /// </summary>
    private static void Withdraw()
    {
        Gift = null;
        UIUtils.SharedInstance?.HidePopup<FirstPurchaseGiftPanel>();
        Lobby?.shopPanel.firstTimePurchasePack.Hide();
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        const GameFeatureUnlock Gate = GameFeatureUnlock.UNLOCK_FIRST_TIME_REWARD;
        lobby.KeepFresh(Fetch, Gate);
        // Both conditions are passed as functions, so a later change of Gift or of the purchase
        // count is seen when the door asks again.
        lobby
            .mainGameUI.rewardBtn.Door.ShownWhen(Gate, () => Gift is not null)
            .BadgedWhen(() => IsEarned)
            .Opens(() => lobby.firstPurchaseGiftPanel.Show());
    }

    [Template("Popups/FirstPurchaseGiftPanel")]
    private static Node Build() =>
        Ui.BannerPopup<FirstPurchaseGiftPanel>(
                "FIRST_GIFT_TITLE",
                popup =>
                {
                    var banner = Ui.Banner("Banner/Vault", "Home/FirstGift", "FIRST_GIFT_SLOGAN");
                    // Show rewrites this label with the slogan that fits. The lookup assumes that
                    // the banner holds a label, and without one Show would be the place that
                    // fails.
                    popup.slogan = banner.GetInChildren<Label>()!;
                    return banner;
                },
                popup =>
                    Ui.Column(
                        Ui.Well(RewardTiles.Build(out popup._items, 170)),
                        Ui.Button(out popup.browseShopBtn, "FIRST_GIFT_BROWSE", Tone.Accent).Width(500),
                        Ui.Button(out popup.claimBtn, "UI_CLAIM", Tone.Confirm)
                    )
            )
            .Hidden();
}
