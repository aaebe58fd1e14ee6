/*
 * Offers the ad-free card on a strip and tells its host when the card is bought. The host passes a
 * callback to SetData, which shows or hides the strip. A tap goes through BuyMonthyCard to the
 * shared BuyCard, and ReloadData runs after the attempt and closes the strip if the offer is gone.
 */
namespace kwb.UI;

/// <summary>The strip under the trader's services that sells the ad-free card.</summary>
public sealed class SuperMonthlyCardBanner : Component
{
    public PriceButton buy = null!;

    private Action? closeAction;

    /// <summary>
    /// Asks for the feature as well as the offer; SetData looks at the offer alone.
    /// </summary>
    public bool isReady =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_MONTHLYCARD) && MonthlyCards.IsOnOffer(MonthlyCards.AdFree);

    /// <param name="onClose">Runs once, when the card has been bought.</param>
    public void SetData(Action? onClose)
    {
        closeAction = onClose;
        Node.SetActive(MonthlyCards.IsOnOffer(MonthlyCards.AdFree));
        if (MonthlyCards.At(MonthlyCards.AdFree) is { } card)
            buy.SetMoney(MonthlyCards.PriceOf(card));
    }

    public void BuyMonthyCard()
    {
        if (MonthlyCards.At(MonthlyCards.AdFree) is not { } card)
            return;
        var tracking = HalvoTracking.Instance;
        tracking.Track_Client_Popup("respawn_super_monthly_card", "click");
        tracking.Track_Client_Click_Item(
            "RevivePopUp",
            $"{card.packID}",
            null,
            0,
            card.price?.priceType,
            card.price?.value
        );
        this.BuyCard(card.packID, ReloadData);
    }

    protected override void OnFirstFrame() => buy.button.AddListener(BuyMonthyCard);

    private void ReloadData()
    {
        // BuyCard calls back after a failed attempt too; the card is then still on offer, and the
        // strip keeps its callback.
        if (MonthlyCards.IsOnOffer(MonthlyCards.AdFree))
            return;
        // Copied first because SetData(null) clears the field; a second run then finds no callback
        // to invoke.
        var close = closeAction;
        SetData(null);
        close?.Invoke();
    }

    public static Node Build() =>
        Ui.Piece<SuperMonthlyCardBanner>(banner =>
            Ui.Card(
                Tone.Teal,
                Ui.Row(
                    Ui.Icon("Cards/AdFree").Size(180, 135),
                    Ui.Small("CARD_AD_FREE_PERK").Light().Left(),
                    PriceButton.OnCard(out banner.buy, 280)
                )
            )
        );
}
