/*
 * Asks the server for the home screen's timed offers and hands each button the expiry of the first
 * entry, or null when the list is missing or empty.
 */
namespace kwb.UI;

public sealed partial class MainGameUI
{
    /// <summary>A failure leaves each button as it is.</summary>
    public void SetUpUIBtnByExpiry()
    {
        Protocol_Set.Protocol_GetOutOfGold_Request(
            true,
            answer => outOfGoldMainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry)
        );
        Protocol_Set.Protocol_GetNeedMoreUpgrade_Request(
            true,
            answer => needMoreUpgradeMainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry)
        );
        StarterOffers.Current.Fetch();
    }

    public void CheckKickStartButtonActive(bool showPopup) =>
        Protocol_Set.Protocol_GetKS299_Request(
            true,
            answer =>
            {
                // Only a first entry without an expiry leaves the button alone; a null or empty
                // list does not match the pattern and so offers null.
                if (answer.data is not [{ Expiry: null }, ..])
                    kickStart299MainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry);
            }
        );
}
