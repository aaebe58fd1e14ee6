/*
 * Sells energy refills for gems or a video, drawing its prices and chances from
 * GameDataManager.userEnergyData. Show draws what is known at once and then fetches, and OnFrame
 * draws again once that data has been replaced. Both buying methods send a request with
 * OnLoadEnergyUserData as the handler of the answer, which stores the new data and hides the
 * panel. Reload goes along as the second callback, so that the counts can be fetched anew.
 */
namespace kwb.UI;

/// <summary>Refills energy, a few times a day each for gems and for a video.</summary>
public sealed class EnergyPanel : Panel, IBrowsingPopup
{
    /// <summary>The day's first refill costs one step, and each further one a step more.</summary>
    internal const int PriceStep = 100;
    /// <summary>
    /// The price in UpdateEnergyPanel counts back from this, so it has to match the number that the
    /// server grants. With four refills left, the first would cost (3 + 1 - 4) * 100 = 0.
    /// </summary>
    internal const int GemRefillsPerDay = 3;

    /// <summary>What a refill for gems brings, and one for a video.</summary>
    internal const int GemRefill = 15,
        VideoRefill = 5;

    public PriceButton gemPrice = null!,
        adsPrice = null!;
    public Label turnBuyGemText = null!,
        turnBuyAdsText = null!;

    /// <summary>Stands in for the gem button when the day's refills are used up.</summary>
    public Countdown gemCountdown = null!;

    private UserEnergyData? shown;

    public Button gemBtn => gemPrice.button;
    public Button adsBtn => adsPrice.button;

    /// <summary>
    /// Missing data counts as no refills left, so until the first answer the panel shows the
    /// countdown in place of the gem button, and BuyEnergy does nothing.
    /// </summary>
    private static int GemRefillsLeft => GameDataManager.userEnergyData?.energyGemRemain ?? 0;
    private static int VideoRefillsLeft => GameDataManager.userEnergyData?.energyAdsRemain ?? 0;

    public void UpdateEnergyPanel()
    {
        // Noted before the connection is checked. Otherwise OnFrame would find a difference on
        // each frame spent offline and call this method again and again.
        shown = GameDataManager.userEnergyData;
        if (!Reachability.IsOnline)
            return;
        turnBuyGemText.Text = LOCHelper.Format("MENU_CHANCES_TODAY", GemRefillsLeft);
        turnBuyAdsText.Text = LOCHelper.Format("MENU_CHANCES_TODAY", VideoRefillsLeft);

        // With 3 refills left the price is (3 + 1 - 3) * 100 = 100, with 2 left 200, and with 1
        // left 300. With none left the sum gives 400, which is not seen because the next line
        // hides the button.
        gemPrice.Set(CostType.Gem, (GemRefillsPerDay + 1 - GemRefillsLeft) * PriceStep);
        gemPrice.Node.SetActive(GemRefillsLeft > 0);
        gemCountdown.Node.SetActive(GemRefillsLeft == 0);
        gemCountdown.UntilMidnightUtc();
        // The video offer has no countdown to take its place, so its button is marked as sold
        // instead of being swapped.
        if (VideoRefillsLeft > 0)
            adsPrice.Set(CostType.Ads);
        else
            adsPrice.SetSold();
    }

    public void BuyEnergy()
    {
        // A second press while a request is under way is dropped here, before another refill can
        // be asked for.
        if (GemRefillsLeft < 1 || !Reachability.IsOnline || this.IsSending)
            return;
        if (!gemPrice.CanPay())
            return;
        this.SendChange<UserEnergyDataResponse>(
            Protocol_Set.Protocol_BuyEnergyByGem_Request,
            OnLoadEnergyUserData,
            Reload
        );
    }

    public void AdsEnergy()
    {
        if (VideoRefillsLeft > 0 && Reachability.IsOnline)
            this.SendChangeAfterVideo<UserEnergyDataResponse>(
                "EnergyRewardVideo",
                Protocol_Set.Protocol_BuyEnergyByAds_Request,
                OnLoadEnergyUserData,
                Reload
            );
    }

    public void OnLoadEnergyUserData(UserEnergyDataResponse dataEnergy)
    {
        Lobby.SetClaimEffect((int)ResourceType.Energy, Lobby.header.energyText.Position);
        // This answer is used for the energy data alone, so the profile is requested separately,
        // and ReloadLoginData takes it in.
        Protocol_Set.Protocol_UpdateProfile_Request(GameDataManager.LoginData, GameDataManager.ReloadLoginData);
        GameDataManager.userEnergyData = dataEnergy.data;
        Hide();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        gemBtn.AddListener(BuyEnergy);
        adsBtn.AddListener(AdsEnergy);
    }

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        UpdateEnergyPanel();
        // The day may have turned since the chances were counted.
        Reload();
    }

    // Midnight brings new chances.
    protected override void OnFrame()
    {
        // Compares with the object that was drawn last, so it costs little per frame and notices a
        // replacement from anywhere in the game. A value changed inside the same object does not
        // cause a redraw.
        if (shown != GameDataManager.userEnergyData)
            UpdateEnergyPanel();
    }

    private void Reload() => GameDataManager.FetchEnergy(this, UpdateEnergyPanel);

    [Template("Popups/EnergyPanel")]
    private static Node Build() =>
        Ui.Popup<EnergyPanel>(
            "ENERGY_TITLE",
            popup =>
            {
                // The button and the countdown share one place on the card. UpdateEnergyPanel
                // shows one of them, depending on whether refills are left.
                var byGem = Offer(
                    "Energy/Flask",
                    "ENERGY_FLASK",
                    GemRefill,
                    Ui.Small(out popup.turnBuyGemText),
                    PriceButton.OnCard(out popup.gemPrice, field: nameof(gemBtn)),
                    Ui.Countdown(out popup.gemCountdown).Hidden()
                );
                var byAds = Offer(
                    "Energy/Mug",
                    "ENERGY_MUG",
                    VideoRefill,
                    Ui.Small(out popup.turnBuyAdsText),
                    PriceButton.OnCard(out popup.adsPrice, field: nameof(adsBtn))
                );
                // UpdateEnergyPanel switches the gem button's node off when its refills run out,
                // but not this one's, so the gamepad's first choice is not tied to the gem count.
                popup.gamepadDefaultSelectable = popup.adsBtn;
                return Ui.Column(Ui.Body("ENERGY_HINT"), Ui.Row(byGem, byAds));
            }
        );

    /// <summary>
    /// The wait node is laid over the price in the same 340 by 116 space, so the caller must see to
    /// it that the two are not visible together. It is null for an offer without a countdown.
    /// </summary>
    private static Node Offer(string picture, string nameKey, int refill, Node chances, Node price, Node? wait = null)
    {
        var amount = Ui.Number(out var label).TextScale(1.2f).At(Spot.BottomRight);
        label.Text = $"+{refill}";
        return Ui.Card(
                Ui.Heading(nameKey).TextScale(0.8f),
                Ui.Stack(300, 250, Ui.Glow(300), Ui.Icon(picture, 240), amount),
                chances,
                Ui.Stack(340, 116, price, wait)
            )
            .Width(410);
    }
}
