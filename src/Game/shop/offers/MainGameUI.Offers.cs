namespace kwb.UI;

public sealed partial class MainGameUI
{
    public void SetUpUIBtnByExpiry()
    {
        Protocol_Set.Protocol_GetOutOfGold_Request(
            true,
            answer => outOfGoldMainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry),
            outOfGoldMainGameUI.Withdraw
        );
        Protocol_Set.Protocol_GetNeedMoreUpgrade_Request(
            true,
            answer => needMoreUpgradeMainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry),
            needMoreUpgradeMainGameUI.Withdraw
        );
        StarterOffers.Current.Fetch();
    }

    public void CheckKickStartButtonActive(bool showPopup) =>
        Protocol_Set.Protocol_GetKS299_Request(
            true,
            answer =>
            {
                if (answer.data is not [{ Expiry: null }, ..])
                    kickStart299MainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry);
            },
            kickStart299MainGameUI.Withdraw
        );
}
