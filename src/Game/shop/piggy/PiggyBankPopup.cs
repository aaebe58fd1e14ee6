/*
 * Sells the player's current piggy bank, which all the screens read from PiggyBanks.Current. Show
 * asks the server first, and LoadPiggyBank then opens the panel and draws whatever bank is stored.
 * A purchase, or the end of the sale timer, stores the next bank and draws again, and Draw closes
 * the popup when none is left. SetUp ties the bank to the lobby: regular fetching, the home button
 * with its badge, and a turn in the popup queue.
 */
namespace kwb.UI.NewPiggyBank;

/// <summary>Shows the piggy bank, and sells it once it is full. It opens when the server has answered, or has failed to.</summary>
public sealed class PiggyBankPopup : Panel, IBrowsingPopup
{
    /// <summary>The preference that says that the last bank is gone.</summary>
    public const string UNLOCK_ALL_PIGGY_BANK = nameof(UNLOCK_ALL_PIGGY_BANK);

    public Label _headerTxt = null!,
        _valueTxt = null!;
    public PiggyBankPopupContent _piggyBankPopupContent = null!;
    public PriceButton _buyBtn = null!;

    /// <summary>What is said of a bank that is filling, and of a full one.</summary>
    public List<Node> _btnStatus = [];
    public Countdown timer = null!;
    public Image _piggyBankIcon = null!;

    /// <summary>
    /// Clears the flag that the popup queue waits for, so one setting of it opens the popup only
    /// once. Fetch gets the same callback for success and failure, so after a failed request the
    /// popup still opens with the bank stored earlier.
    /// </summary>
    public override void Show()
    {
        PlayerDataPrefabs.OpenPiggyBankEndGame = false;
        HalvoTracking.Instance.Track_Client_Enter_Shop("PiggyBank", true);
        Lobby.OpenWithAnswer((done, _) => PiggyBanks.Fetch(this, done, done), LoadPiggyBank);
    }

    /// <summary>
    /// Without a failure callback, a failed request leaves the popup drawn as it was.
    /// </summary>
    public void LoadDataPiggyBank() => PiggyBanks.Fetch(this, Draw);

    /// <summary>
    /// Storing comes first because Draw reads PiggyBanks.Current and not the argument. Null empties
    /// the store, so Draw then hides the popup.
    /// </summary>
    public void UpdatePiggyBank(PiggyBankUserData? bank)
    {
        PiggyBanks.Store(bank);
        Draw();
    }

    public void BuyPiggyBank()
    {
        // Full means both that the gems reach MaxGem and that the progress reaches 100. A bank
        // still filling is ignored here even if the button gets pressed.
        if (PiggyBanks.Current is { IsFull: true } bank)
            this.BuyPack<PiggyBankPurchaseData>(
                bank.PackId,
                Protocol_Set.Protocol_BuyPiggyBank_Request,
                ReloadData,
                LoadDataPiggyBank
            );
    }

    /// <summary>
    /// The answer to a purchase carries the bank that follows the one sold, or null after the last,
    /// which closes this popup before the rewards are shown.
    /// </summary>
    public void ReloadData(PiggyBankPurchaseData purchase)
    {
        UpdatePiggyBank(purchase.PiggyBankItemLists.PiggyBankUserData);
        Lobby.showRewardItemsPanel.SetData(purchase.PiggyBankItemLists.BaseRewardDatas, "Piggy Bank");
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _buyBtn.button.AddListener(BuyPiggyBank);
        timer.Ended.Add(LoadDataPiggyBank);
    }

    private void LoadPiggyBank()
    {
        base.Show();
        Draw();
    }

    private void Draw()
    {
        if (PiggyBanks.Current is not { } bank)
        {
            Hide();
            return;
        }
        // The timer is for full banks only and runs to SoldUntil, one day after the expiry. When
        // it ends, LoadDataPiggyBank fetches what comes next.
        timer.Node.SetActive(bank.IsFull);
        timer.Until(bank.SoldUntil);
        _piggyBankIcon.Sprite = Art.Get($"PiggyBank/piggy_bank_{bank.PackId}");
        // The letter follows from MaxGem: 999 gives S, 1000 gives M, 2400 gives L and 5000 gives
        // XL.
        _headerTxt.Text = LOCHelper.Format("GLOBAL_IAP_GOLD_PIGGY", bank.SizeLetter);
        _valueTxt.Text = LOCHelper.Format("GLOBAL_IAP_GOLD_PIGGY_VALUE", bank.CurrentValue);
        // An almost empty bank is no bargain yet.
        _valueTxt.Node.Parent!.SetActive(bank.CurrentValue > 1);
        _btnStatus[0].SetActive(!bank.IsFull);
        _btnStatus[1].SetActive(bank.IsFull);
        _buyBtn.SetMoney(bank.PackId);
        // Comes after SetMoney, so that a bank still filling ends with a muted button that takes
        // no press.
        if (!bank.IsFull)
            (_buyBtn.button.Interactable, _buyBtn.button.Image!.Sprite) = (false, Theme.Button(Tone.Muted));
        _piggyBankPopupContent.SetUp(bank, animation: true);
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        var home = lobby.mainGameUI;
        lobby.KeepFresh(Fetch, GameFeatureUnlock.UNLOCK_PIGGYBANK);
        home.piggyBankUI.timer.Ended.Add(Fetch);
        home.piggyBankBtn.Door.ShownWhen(
                GameFeatureUnlock.UNLOCK_PIGGYBANK,
                () => PiggyBanks.IsOneLeft && PiggyBanks.Current is not null
            )
            .Badged(() => News.Choice.If(PiggyBanks.Current is { IsFull: true }))
            .Opens(() => lobby.PiggyBankPopup.Show());
        lobby.popupQueue.Enqueue(
            PopupTurn.Wishes,
            () => lobby.PiggyBankPopup.Show(),
            when: () => PlayerDataPrefabs.OpenPiggyBankEndGame && PiggyBanks.Current is not null
        );

        // Needs no follow-up, since Store itself updates the home screen's button.
        void Fetch() => PiggyBanks.Fetch(lobby);
    }

    [Template("Popups/" + nameof(PiggyBankPopup))]
    private static Node Build() =>
        Ui.Popup<PiggyBankPopup>(
            null,
            popup =>
            {
                // Draw picks these by index, so the filling text must stay first and the full one
                // second.
                popup._btnStatus = [Ui.Body("PIGGY_FILLING"), Ui.Body("PIGGY_FULL").Hidden()];
                return Ui.Column(
                    Ui.Stack(
                        864,
                        420,
                        Ui.Banner("Banner/Vault").At(Spot.Bottom),
                        Ui.Rays(460),
                        Ui.Icon(out popup._piggyBankIcon, size: 420).Bobbing(6),
                        Ui.Surface("Value", "Offer/Ribbon", Color.White)
                            .With(Ui.Number(out popup._valueTxt).TextScale(0.8f).Fill(new Padding(30, 0, 30, 8)))
                            .Size(260, 70)
                            .At(Spot.TopRight, -10, -90)
                            .Turned(-8)
                    ),
                    PiggyBankPopupContent.Build(out popup._piggyBankPopupContent, 580),
                    Ui.Column([.. popup._btnStatus]),
                    Ui.Countdown(out popup.timer, "GLOBAL_IAP_TIME_LEFT").Hidden(),
                    PriceButton.Build(out popup._buyBtn)
                );
            },
            tone: Tone.Pink,
            heading: (popup, label) => popup._headerTxt = label
        );
}
