/*
 * Shows the first pack of a campaign as a strip and sells it through BuyCampaignPack. SetData must
 * come first, as it supplies the campaign, the texts and the price. A purchase calls back twice:
 * OnGranted before the rewards appear, then PurchaseSuccess once they are put away, which hides
 * the strip.
 */
namespace kwb.UI.CRM;

/// <summary>The one pack that is offered beside the revive, and beside the trader's services.</summary>
public sealed class CRMRetryPackageSpecials : Component
{
    public Label bannerTitle = null!,
        bannerConent = null!;
    public RewardTiles items = null!;
    public PriceButton price = null!;
    public bool isReadyToShow;

    private CRMCampaignData currentData = WireJson.Blank<CRMCampaignData>();
    private Action? closeCallback;

    /// <param name="closeCB">Runs once, when the pack has been granted.</param>
    public void SetData(CRMCampaignData data, Action? closeCB)
    {
        (currentData, closeCallback) = (data, closeCB);
        (bannerTitle.Text, bannerConent.Text) = (data.Title, data.Description);
        // The campaign must have at least one pack, since the index is not checked.
        price.SetPriceOf(data.IapPacks[0]);
        items.Set(data.IapPacks[0].campaignRewardList);
    }

    public void OnBuyPackage() =>
        this.BuyCampaignPack(
            nameof(CRMRetryPackageSpecials),
            currentData.campaignID,
            currentData.IapPacks[0],
            PurchaseSuccess,
            OnGranted
        );

    public void PurchaseSuccess()
    {
        isReadyToShow = false;
        this.Hide();
    }

    protected override void OnFirstFrame() => price.button.AddListener(OnBuyPackage);

    private void OnGranted()
    {
        (var close, closeCallback) = (closeCallback, null);
        // The field is emptied before the call, so the callback cannot run twice, even if it calls
        // SetData with a new one.
        close?.Invoke();
    }

    public static Node Build() =>
        Ui.Piece<CRMRetryPackageSpecials>(offer =>
                CRMBanner.Strip(
                    out _,
                    Ui.Column(
                            Ui.Number(out offer.bannerTitle).TextScale(0.9f).Left(),
                            Ui.Small(out offer.bannerConent).Light().TextScale(0.8f).Left()
                        )
                        .Gap(4),
                    CRMBanner.Counter(out offer.items, out offer.price).Width(430)
                )
            )
            .Hidden();
}
