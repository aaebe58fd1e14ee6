/*
 * Picks the screen that reminds the player of a given offer. ShowRemindPopup tests whether the
 * offer can be shown now, hands closeCB to its screen and opens it. A kind whose condition fails
 * drops through to the default branch, which calls closeCB directly, so a caller waiting for it
 * can carry on.
 */
using static kwb.Data.CRMRemindPopupType;

namespace kwb;

public sealed partial class CRMPopupPanel
{
    /// <summary>
    /// Both must hold: the feature is unlocked and the monthly card is on offer.
    /// </summary>
    private static bool LacksMonthlyCard =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_MONTHLYCARD) && MonthlyCards.IsOnOffer(MonthlyCards.Monthly);

    /// <summary>Opens the screen of another offer. <paramref name="closeCB"/> runs as that closes, or at once if it has nothing.</summary>
    public static void ShowRemindPopup(CRMRemindPopupType remindPopup, Action closeCB)
    {
        var (home, popups) = (Lobby.mainGameUI, UIUtils.SharedInstance);
        switch (remindPopup)
        {
            case CRM_R_FIRST_TIME_REWARD when home.rewardBtn.Node.ActiveSelf:
                Closing(Lobby.firstPurchaseGiftPanel).Show();
                break;
            case CRM_R_MONTHY_CARD when LacksMonthlyCard:
                Closing(popups.GetPopup<SuperMonthlyCardPopup>(show: true));
                break;
            case CRM_R_PIGGY_BANK when PiggyBanks.Current is { IsFull: true }:
                Closing(Lobby.PiggyBankPopup).Show();
                break;
            // The condition covers both kinds, not just the second. Remind receives closeCB
            // itself, so Closing is not used here.
            case CRM_R_STARTER_PACK or CRM_R_BLUE_REVOLVER when home.starterPackMainGameUI.Node.ActiveSelf:
                StarterOffers.Current.Remind(closeCB);
                break;
            case CRM_R_VALUE_COMBAT_CARE_PACK when home.combatCarePack.IsOnOffer:
                Closing(popups.GetPopup<ValuePackPopup>()).Show(IAPValuePackType.CombatCare);
                break;
            case CRM_R_VALUE_EQUIPMENT_QUALITY_UP_PACK when home.eqptPack.IsOnOffer:
                Closing(popups.GetPopup<ValuePackPopup>()).Show(IAPValuePackType.Eqpt);
                break;
            case CRM_R_VALUE_ADVENTURE_PACK when home.adventurePack.IsOnOffer:
                Closing(popups.GetPopup<ValuePackPopup>()).Show(IAPValuePackType.Adventure);
                break;
            case CRM_R_PURPLE_GAUNTLET when home.PurpleGauntletMainGameUI.IsOnOffer:
                Closing(Lobby.purpleGauntletPopup).Show();
                break;
            // Has no condition, so this screen is set up whenever it is asked for.
            case CRM_R_KICK_START_299:
                Closing(Lobby.kickStartPack299Popup).SetUp(true, false);
                break;
            default:
                closeCB();
                break;
        }

        // Registers closeCB and returns the screen under its own type, so that the call which
        // opens it, such as Show with a pack type, can follow directly.
        T Closing<T>(T screen)
            where T : Panel
        {
            screen.SetCloseCallBack(closeCB);
            return screen;
        }
    }
}
