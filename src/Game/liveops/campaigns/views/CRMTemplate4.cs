namespace kwb.UI.CRM;

/// <summary>The view whose packs may hold any number of rewards, and may be free.</summary>
public sealed class CRMTemplate4 : CRMPopupBase
{
    protected override void Fill(OfferCard card, CRMCampaignIAPPack pack, int index) =>
        Fill(card, pack, index, pack.campaignRewardList);
}
