/*
 * Turns a lost wave into a paid second try. Show brings the offer to the front and fills in prices
 * from the player's profile. A payment button then passes AcceptClick, checks the balance where
 * its price needs one, and hands the price to Pay. Once the payment is reported as done, Revival
 * closes the screen and calls replayWave with the wave's wood. Declining goes through
 * GoToDeadState, which changes the game state instead. The profile is only read here, so a new
 * balance has to come from elsewhere.
 */
namespace kwb.UI;

/// <summary>
/// Offers a lost wave again with more wood, for a revive token, gems or a video. It lies over the defeat screen, and the
/// server confirms before the wave is rewound.
/// </summary>
public sealed class RevivalUI : Panel
{
    /// <summary>
    /// Printed on the button, compared with the balance and sent as the price, so the three stay
    /// equal when this changes.
    /// </summary>
    public const int GEM_VALUE_REVIVAL = 80;

    private const int TokenPrice = 1;
    private const string PopupName = "retry_wave";

    public Node popupRevival = null!,
        popupGoToShop = null!;
    public Label numberText = null!,
        txt_description = null!,
        gemText = null!,
        livesAmount = null!;
    public Button closeBtn = null!,
        adsRevivalBtn = null!,
        gemRevivalBtn = null!,
        coinRevivalBtn = null!;
    public Button closePopupBtn = null!,
        confirmBtn = null!,
        cancelBtn = null!;

    /// <summary>Greys the gem button while gems are short.</summary>
    public Node btn_gem_deactive = null!;

    public CRMRetryPackageSpecials crmRetryPack = null!;

    /// <summary>Plays the wave again with so much more wood.</summary>
    [Transient]
    public Action<int>? replayWave;

    private static LoginData Profile => GameDataManager.LoginData;
    private static HalvoTracking Tracking => HalvoTracking.Instance;

    /// <summary>The wood that comes with the wave now being played.</summary>
    public static int Wood =>
        LevelHelper.CalculateWoodReward(
            LevelManager.Current,
            LevelManager.Current.currentWave,
            LevelManager.Current.totalWave
        );

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        Tracking.Track_Client_Popup(PopupName, "open");
        // Brings back the offer, whichever of the two windows was in front when the screen was
        // last hidden.
        ClosePopupGoToShop();
        // ShowPrices goes along as a callback, so the package can have the balances redrawn; the
        // direct call below fills the screen without waiting for that.
        CRMManager.SetActiveCRMRetryPackage(crmRetryPack, ShowPrices);
        ShowPrices();
    }

    private void ShowPrices()
    {
        numberText.Text = LOCHelper.Format("INGAME_RETRY_REWARD", Wood);
        txt_description.Text = LOCHelper.Format("INGAME_RETRY_DESCRIPTION_NEW", Wood);

        // A token goes before gems. With 1 token and 500 gems the token button shows and the gem
        // button is hidden; with 0 tokens and 50 gems the gem button shows, locked and with a pink
        // price.
        var (hasToken, hasGems) = (Profile.reviveToken >= TokenPrice, Profile.gem >= GEM_VALUE_REVIVAL);
        coinRevivalBtn.Node.SetActive(hasToken);
        gemRevivalBtn.Node.SetActive(!hasToken);
        btn_gem_deactive.SetActive(!hasGems);
        adsRevivalBtn.Hide();
        gemRevivalBtn.ShowAffordable(hasGems);
        (gemText.Text, gemText.Color) = ($"{GEM_VALUE_REVIVAL}", hasGems ? Color.White : Theme.ColorOf(Tone.Pink));
        livesAmount.Text = $"{Profile.reviveToken}/{TokenPrice}";
    }

    public void CloseRevival()
    {
        // Refused while a payment is being sent, since its success would replay a wave that the
        // player has just given up.
        if (AcceptClick())
            GoToDeadState();
    }

    public void GoToDeadState()
    {
        Hide();
        Tracking.Track_Client_Popup(PopupName, "close");
        GameController.instance.ChangeState<PlayerDeadState>();
    }

    public void CoinRevival()
    {
        // AcceptClick stands first, so a tap is tracked even when the balance then turns it down.
        if (!AcceptClick() || Profile.reviveToken < TokenPrice)
            return;
        Pay(
            "ReviveToken",
            TokenPrice,
            () =>
            {
                Tracking.Track_Client_Respawn("live", 0, TokenPrice);
                Revival("ReviveToken", 0);
            }
        );
    }

    public void GemBuyRevival()
    {
        if (!AcceptClick())
            return;
        // The shortfall goes into the message: with 50 gems it is 80 - 50 = 30. Nothing is sent,
        // and the screen stays open.
        if (Profile.gem < GEM_VALUE_REVIVAL)
        {
            gemRevivalBtn.Explain("YOU_NEED_MORE_Gem", GEM_VALUE_REVIVAL - Profile.gem);
            return;
        }
        Pay(
            "Gem",
            GEM_VALUE_REVIVAL,
            () =>
            {
                Tracking.Track_Client_Respawn("gem", GEM_VALUE_REVIVAL, 0);
                Revival("Gem", GEM_VALUE_REVIVAL);
            }
        );
    }

    public void WatchAdsRevival()
    {
        // The payment request waits in the video's reward callback and carries a price of 0, so
        // the server still has to confirm a revival that costs no currency.
        if (AcceptClick())
            AdsManager.Instance.ShowRewardAds(() => Pay("Ads", 0, OnPaid), "RevivalRewardVideo");

        void OnPaid()
        {
            Tracking.Track_Client_Respawn("video_ad", 0, 0);
            Revival("video_ad", 0);
        }
    }

    /// <summary>
    /// Charges nothing itself, so call it only after a confirmed payment, as the three callbacks
    /// do.
    /// </summary>
    public void Revival(string currencyRevive, int revivalValue)
    {
        Hide();
        Tracking.Track_Client_Retry_Wave(revivalValue);
        // The wood is worked out from the current wave before the handler starts, so rewinding the
        // level inside it cannot alter the amount. With no handler set, the screen merely closes.
        replayWave?.Invoke(Wood);
    }

    public void ClosePopupGoToShop()
    {
        popupRevival.Show();
        popupGoToShop.Hide();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // These fields are filled by Build through its out arguments, so they must be set before
        // this runs.
        closeBtn.AddListener(CloseRevival);
        adsRevivalBtn.AddListener(WatchAdsRevival);
        gemRevivalBtn.AddListener(GemBuyRevival);
        coinRevivalBtn.AddListener(CoinRevival);
        closePopupBtn.AddListener(ClosePopupGoToShop);
        cancelBtn.AddListener(ClosePopupGoToShop);
    }

    [Template("Popups/RevivalUI")]
    private static Node Build() =>
        Ui.Overlay<RevivalUI>(screen =>
            Ui.Layer(
                screen.popupRevival = Ui.Window(
                        Ui.Picture("Battle/Defeat"),
                        Ui.Amount(out screen.numberText, "Icons/Wood"),
                        Ui.Body(out screen.txt_description),
                        Ui.PriceButton(
                            out screen.coinRevivalBtn,
                            out screen.livesAmount,
                            Theme.IconOf(ResourceType.ReviveToken)
                        ),
                        Ui.PriceButton(out screen.gemRevivalBtn, out screen.gemText, Theme.IconOf(ResourceType.Gem))
                            .With(screen.btn_gem_deactive = Ui.Icon("Icons/Lock", 56).On(Spot.TopRight, -14, -14)),
                        Ui.Button(out screen.adsRevivalBtn, "INGAME_BUILD_FOR_VIDEO", "Icons/Video"),
                        Ui.CloseButton(out screen.closeBtn)
                    )
                    .Headed(Ui.Ribbon("INGAME_RETRY_TITLE"))
                    .Width(860)
                    .PopsIn(),
                CRMRetryPackageSpecials.Build().As(out screen.crmRetryPack).At(Spot.Bottom, 0, 120),
                screen.popupGoToShop = Ui.Window(
                        Ui.Body("INGAME_RETRY_NO_GEMS"),
                        Ui.Row(
                            Ui.Button(out screen.cancelBtn, "INGAME_RETRY_BACK", Tone.Neutral),
                            Ui.Button(out screen.confirmBtn, "INGAME_RETRY_SHOP")
                        ),
                        Ui.CloseButton(out screen.closePopupBtn)
                    )
                    .Width(860)
                    .Hidden()
            )
        );

    /// <summary>
    /// Tells whether a button may act, and records the tap if so. Because of that record, call it
    /// once per tap.
    /// </summary>
    private bool AcceptClick()
    {
        if (!this.IsSending)
            Tracking.Track_Client_Popup(PopupName, "click");
        return !this.IsSending;
    }

    /// <summary>
    /// The respawn tracking sits in onPaid and not before the request, so a payment that fails is
    /// not counted as a respawn.
    /// </summary>
    private void Pay(string priceType, int price, Action onPaid) =>
        this.SendPayment<DataReviveResponse>(
            (success, fail) => Protocol_Set.Protocol_Revival_Request(priceType, price, "retry_ingame", success, fail),
            onPaid
        );
}
