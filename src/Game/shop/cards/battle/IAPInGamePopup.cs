/*
 * Holds what the ad-free cards' popups share: filling in price and gems, reporting steps, and
 * buying. A subclass names the card by Place and reports in its own way, and Compose builds the
 * common layout. Show fills from the list already held and fetches none. Buy sends the purchase,
 * and CloseIfBought then leads through OnBought to Hide if the card is no longer on offer.
 */
namespace kwb;

/// <summary>Sells one of the ad-free cards, and closes when it is bought.</summary>
public abstract class IAPInGamePopup : Panel, IBrowsingPopup
{
    public PriceButton buySCMBtn = null!;

    /// <summary>The gems that come with the card.</summary>
    public Label valueTxt = null!,
        dailyTxt = null!;

    /// <summary>For a card that also pays every day.</summary>
    public Node dailyRow = null!;

    protected enum Step
    {
        Open,
        Click,
        Close,
    }

    /// <summary>The card's place in the list.</summary>
    protected abstract int Place { get; }

    protected IAPMonthlyCardData? Card => MonthlyCards.At(Place);

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        Report(Step.Open);
        if (Card is { } card)
            Fill(card);
    }

    /// <summary>
    /// Runs after a purchase as well, so Close is then reported too, following Click.
    /// </summary>
    public override void Hide()
    {
        Report(Step.Close);
        base.Hide();
    }

    protected abstract void Report(Step step);

    /// <summary>
    /// Takes the first line of each reward list. A missing or empty list counts as 0 gems, and
    /// without a daily reward the daily row is hidden.
    /// </summary>
    protected virtual void Fill(IAPMonthlyCardData card)
    {
        buySCMBtn.SetMoney(MonthlyCards.PriceOf(card));
        valueTxt.Text = "x" + UtilityGame.ConvertKMT(card.itemList?.FirstOrDefault()?.value ?? 0);
        var daily = card.dailyReward?.FirstOrDefault();
        dailyTxt.Text = "x" + UtilityGame.ConvertKMT(daily?.value ?? 0);
        dailyRow.SetActive(daily is not null);
    }

    /// <summary>
    /// An override must call Hide itself, or the popup stays open after the purchase.
    /// </summary>
    protected virtual void OnBought() => Hide();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buySCMBtn.button.AddListener(Buy);
    }

    private void Buy()
    {
        // Without a listed card the tap neither reports nor buys.
        if (Card is not { } card)
            return;
        Report(Step.Click);
        this.BuyCard(card.packID, CloseIfBought);
    }

    /// <summary>
    /// BuyCard calls this whatever the outcome: a card still on offer was not bought, and the popup
    /// stays for another try. After a purchase it runs before the reward panel is filled, so the
    /// popup closes first.
    /// </summary>
    private void CloseIfBought()
    {
        if (!MonthlyCards.IsOnOffer(Place))
            OnBought();
    }

    /// <param name="name">Names its picture under "Cards/" and, in capitals, its texts after "CARD_".</param>
    /// <param name="sale">Builds what stands beside the price.</param>
    protected static Node Compose<T>(string name, string scene, Func<T, Node>? sale = null)
        where T : IAPInGamePopup, new() =>
        Ui.BannerPopup<T>(
            $"CARD_{name.ToUpperInvariant()}",
            _ => Ui.Banner(scene, $"Cards/{name}", $"CARD_{name.ToUpperInvariant()}_SLOGAN"),
            popup =>
                Ui.Column(
                    Ui.Well(
                        Ui.Row(Ui.Icon("Cards/IconAdFree", 96), Ui.Body("CARD_AD_FREE_PERK").Left()),
                        Gems("Shop/pack_gem_2", "CARD_GEMS_AT_ONCE", out popup.valueTxt),
                        popup.dailyRow = Gems("Shop/pack_gem_1", "CARD_GEMS_DAILY", out popup.dailyTxt)
                    ),
                    Ui.Row(sale?.Invoke(popup), PriceButton.Build(out popup.buySCMBtn))
                ),
            Tone.Teal
        );

    /// <summary>
    /// The amount gets its text only later, in Fill.
    /// </summary>
    private static Node Gems(string icon, string key, out Label amount) =>
        Ui.Row(Ui.Icon(icon, 96), Ui.Body(key).Left(), Ui.Amount(out amount, "Currency/1"));
}
