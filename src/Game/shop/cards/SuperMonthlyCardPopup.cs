/*
 * Shows a single MonthlyCardView for the monthly card, drawn first from the list already held and
 * again when the fetched one arrives. Buys and claims go through MonthlyCards and come back to
 * LoadDataUI.
 */
namespace kwb.UI;

/// <summary>The monthly card by itself, as an offer campaign brings it up.</summary>
public sealed class SuperMonthlyCardPopup : Panel, IBrowsingPopup
{
    public MonthlyCardView card = null!;

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        LoadDataUI();
        MonthlyCards.Fetch(this, LoadDataUI);
    }

    public void LoadDataUI() => card.Draw();

    /// <summary>
    /// The popup stays open after a successful buy; the redraw swaps the buy button for claim.
    /// </summary>
    public void BuyMonthyCard(int packID) => this.BuyCard(packID, LoadDataUI);

    public void ClaimMonthyCard(int packID) => this.ClaimCard(packID, LoadDataUI);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        card.Bind(BuyMonthyCard, ClaimMonthyCard);
    }

    [Template("Popups/" + nameof(SuperMonthlyCardPopup))]
    private static Node Build() =>
        Ui.BannerPopup<SuperMonthlyCardPopup>(
            "CARD_MONTHLY",
            _ => Ui.Banner("Banner/Night", "Shop/pack_gem_4", "CARD_MONTHLY_SLOGAN"),
            popup => MonthlyCardView.Build(out popup.card, MonthlyCards.Monthly, "Monthly", Tone.Epic),
            Tone.Epic
        );
}
