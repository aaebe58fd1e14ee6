/*
 * Sets up two purchases on the same path, one from the campaign's own view and one from the banner
 * in the missions popup.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal CampaignPack()
    {
        var view = StartAtCampaign(2);
        return new("buy_campaign", () => view.cards[1].price.button, player => player.Wallet[Currency.Gem], By: 130);
    }

    private Deal CampaignBanner()
    {
        Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_DAILYMISSIONS] = GameFeatureStatus.UNLOCK_SHOWED
        );
        // The campaign view is closed first, since the missions button is on the home screen.
        Press(StartAtCampaign(1).closeButton!);
        var missions = OpenFromHome<RewardPopup>(Lobby.mainGameUI.missionBtn);
        return new("buy_campaign", () => missions.crmBanner.price.button, player => player.Deeds.Of(Deed.Purchase));
    }
}
