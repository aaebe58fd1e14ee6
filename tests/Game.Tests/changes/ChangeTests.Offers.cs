/*
 * Sets up purchases and claims of special offers. The start decides which offers run and what the
 * player has already done with them; the deal then opens the popup from home or the shop. Most are
 * judged by gems through OfferedGems, so their numbers are the gems one purchase or claim brings.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal OfferOfOnePack()
    {
        StartWithOffers(4, ["survivor_pack"]);
        var popup = OpenFromHome<NewbieUpSaleControl>(Lobby.mainGameUI.newbieUpSaleMainGameUI.btn);
        return OfferedGems("survivor_pack", () => popup.buyBtn, 65);
    }

    private Deal OfferInTheShop()
    {
        var page = OpenKickStartShop();
        return OfferedGems("kick_start_shop", () => page.buyBtn, 270);
    }

    private Deal OfferOfAValuePack()
    {
        StartWithValuePacks();
        var popup = OpenFromHome<ValuePackPopup>(Lobby.mainGameUI.adventurePack.btn);
        return OfferedGems("adventure", () => popup.buyBtn, 200);
    }

    private Deal OfferOfTheStarterPack()
    {
        StartWithOffers(
            8,
            [],
            player =>
            {
                // An end of 1 lies long in the past, so the three-day offer is over and the home
                // button opens the starter pack. Without this the same button leads to the
                // three-day popup, as in OfferOfThreeDays.
                player.ThreeDayOfferEnd = 1;
                BeginOffer(player, "starter_pack");
            }
        );
        var popup = OpenFromHome<StarterPackPanel>(Lobby.mainGameUI.starterPackMainGameUI.btn);
        return OfferedGems("starter_pack", () => popup.buyBtn, 50);
    }

    private Deal OfferOfThreeDays()
    {
        StartWithOffers(8, []);
        var popup = OpenFromHome<NewStarterPackPanel>(Lobby.mainGameUI.starterPackMainGameUI.btn);
        return OfferedGems("new_starter_pack", () => popup.entry.buyBtn, 30);
    }

    private Deal OfferOfThreeDaysOnItsLast()
    {
        // Bought long ago with only day 1 claimed, so the third entry, days[2], can be claimed for
        // 170 gems.
        StartWithOffers(8, [], player => player.ThreeDayPacks[300000603] = new() { BoughtAt = 1, DaysClaimed = [1] });
        var popup = OpenFromHome<NewStarterPackPanel>(Lobby.mainGameUI.starterPackMainGameUI.btn);
        return OfferedGems("claim_new_starter_pack", () => popup.entry.days[2].claim.button, 170);
    }

    private Deal OfferOfGoodiesForAVideo() => OfferOfGoodies(step: 1, gems: 20);

    private Deal OfferOfGoodiesForMoney() => OfferOfGoodies(step: 3, gems: 40);

    /// <summary>
    /// The steps already taken decide which item comes first in the popup: after 1 step it is one
    /// for a video, after 3 one for money.
    /// </summary>
    private Deal OfferOfGoodies(int step, int gems)
    {
        var week = Period.Week(Calendar.GetUtcNow().ToUnixTimeSeconds());
        StartWithOffers(4, [], player => player.EndlessGoodies.In(week).StepsTaken = step);
        var popup = OpenEndlessGoodies();
        return OfferedGems("shop_live_ops", () => popup.items[0].price.button, gems);
    }

    private Deal OfferOfAChoiceChest()
    {
        StartWithOffers(4, [], player => player.Inventory.ChoiceChests[2400060] = 2);
        var popup = OpenChoiceChest();
        // An item has to be added before the chest is used; the gauge then counts items, not gems.
        Press(popup.items[0].add);
        return new("choice_chest", () => popup.useButton, player => player.Inventory.Items.Count);
    }

    private static Deal OfferedGems(string path, Func<Component> control, int gems) =>
        new(path, control, player => player.Wallet[Currency.Gem], gems);
}
