/*
 * Each sample starts a player with a given offer and opens its popup from the home screen. Timed,
 * ValuePack and Single hold the steps that similar offers share, and the remaining samples spell
 * out their own. Offers and purchases are written to the player in the callback given to
 * StartWithOffers, before any button is pressed. Home is read only after that start, when there is
 * a home screen to find.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

internal static class OfferSamples
{
    /// <summary>
    /// Looked up at each read, so it follows the current title screen instead of holding on to one
    /// from an earlier start.
    /// </summary>
    private static MainGameUI Home => TitleScreenController.Instance.mainGameUI;

    [Sample("Offers/KickStart")]
    private static void KickStart(DrivenGame game) => Timed(game, "kick_start_299", () => Home.kickStart299MainGameUI);

    [Sample("Offers/HeadStart")]
    private static void HeadStart(DrivenGame game) => Timed(game, "kick_start_499", () => Home.kickStart499MainGameUI);

    [Sample("Offers/Newcomer")]
    private static void Newcomer(DrivenGame game) => Timed(game, "survivor_pack", () => Home.newbieUpSaleMainGameUI);

    [Sample("Offers/Gauntlet")]
    private static void Gauntlet(DrivenGame game) =>
        Timed(game, "purple_gauntlet", () => Home.PurpleGauntletMainGameUI);

    /// <summary>A chapter before gear can be worn.</summary>
    [Sample("Offers/GauntletEarly")]
    private static void EarlyGauntlet(DrivenGame game)
    {
        // Starts in chapter 3, one before the chapter Timed uses, and names the offer in the list
        // instead of beginning it in the callback.
        game.StartWithOffers(3, ["purple_gauntlet"]);
        game.OpenFromHome<PurpleGauntletPopup>(Home.PurpleGauntletMainGameUI.btn);
    }

    [Sample("Offers/OutOfGold")]
    private static void Gold(DrivenGame game) => Timed(game, "out_of_gold", () => Home.outOfGoldMainGameUI);

    [Sample("Offers/Upgrade")]
    private static void Upgrade(DrivenGame game) =>
        Timed(game, "need_more_upgrade", () => Home.needMoreUpgradeMainGameUI);

    [Sample("Offers/SupplyWagon")]
    private static void Wagon(DrivenGame game) => game.OpenKickStartShop();

    [Sample("Offers/Armoury")]
    private static void Armoury(DrivenGame game) => ValuePack(game, IAPValuePackType.Eqpt);

    [Sample("Offers/Adventure")]
    private static void Adventure(DrivenGame game) => ValuePack(game, IAPValuePackType.Adventure);

    [Sample("Offers/WarChest")]
    private static void WarChest(DrivenGame game) => ValuePack(game, IAPValuePackType.CombatCare);

    [Sample("Offers/ThreeDays")]
    private static void ThreeDays(DrivenGame game)
    {
        game.StartWithOffers(8, []);
        game.OpenFromHome<NewStarterPackPanel>(Home.starterPackMainGameUI.btn);
    }

    [Sample("Offers/ThreeDaysBought")]
    private static void ThreeDaysBought(DrivenGame game)
    {
        // Thirty hours back is more than one full day and less than two. The time comes from the
        // game's calendar, as it is needed before the game starts. With day 1 already claimed, the
        // panel shows a pack partly used.
        var yesterday = game.Calendar.GetUtcNow().AddHours(-30).ToUnixTimeSeconds();
        game.StartWithOffers(
            8,
            [],
            player => player.ThreeDayPacks[300000602] = new() { BoughtAt = yesterday, DaysClaimed = [1] }
        );
        game.OpenFromHome<NewStarterPackPanel>(Home.starterPackMainGameUI.btn);
    }

    [Sample("Offers/Starter")]
    private static void Starter(DrivenGame game) => Single(game, purchases: 0);

    [Sample("Offers/StarterAfterAPurchase")]
    private static void LaterStarter(DrivenGame game) => Single(game, purchases: 1);

    [Sample("Offers/Endless")]
    private static void Endless(DrivenGame game)
    {
        // Worked out before the start, so the callback can mark one step taken in the week that
        // the calendar is in.
        var week = Period.Week(game.Calendar.GetUtcNow().ToUnixTimeSeconds());
        game.StartWithOffers(3, [], player => player.EndlessGoodies.In(week).StepsTaken = 1);
        game.OpenEndlessGoodies();
    }

    [Sample("Offers/ChoiceChest")]
    private static void ChoiceChest(DrivenGame game)
    {
        // Puts three chests of one id in the inventory, so there is something to open. The press
        // then goes to the add button of the second item.
        game.StartWithOffers(4, [], player => player.Inventory.ChoiceChests[2400061] = 3);
        game.Press(game.OpenChoiceChest().items[1].add);
    }

    /// <summary>
    /// The button is passed as a function because the argument would otherwise be read before
    /// StartWithOffers has run. The name must match the button, since nothing here checks that the
    /// two belong together.
    /// </summary>
    private static void Timed(DrivenGame game, string name, Func<PurpleGauntletMainGameUI> button)
    {
        game.StartWithOffers(4, [], player => game.BeginOffer(player, name));
        game.TapHome(button().btn);
        game.RunFor(1);
    }

    private static void ValuePack(DrivenGame game, IAPValuePackType type)
    {
        game.StartWithValuePacks();
        // The button is found from the pack type, after the game has started.
        game.OpenFromHome<ValuePackPopup>(ValuePackPopup.ButtonOf(type).btn);
    }

    /// <summary>
    /// The other samples of this panel begin starter_pack. This one begins undoubtedly_need, while
    /// starter_pack stays marked as bought.
    /// </summary>
    [Sample("Offers/StarterSecond")]
    private static void SecondStarter(DrivenGame game) => Single(game, purchases: 1, "undoubtedly_need");

    /// <summary>
    /// ThreeDays presses the same home button and gets NewStarterPackPanel. Here the callback sets
    /// ThreeDayOfferEnd to 1, which in Unix seconds is long past, and the button is expected to
    /// open StarterPackPanel. The purchases argument sets how many purchases the player has made.
    /// </summary>
    private static void Single(DrivenGame game, int purchases, string name = "starter_pack")
    {
        game.StartWithOffers(
            8,
            [],
            player =>
            {
                (player.ThreeDayOfferEnd, player.Deeds[Deed.Purchase]) = (1, purchases);
                // Comes before BeginOffer because, with the default name, both lines concern the
                // same offer.
                player.Offers["starter_pack"] = new() { IsBought = true };
                game.BeginOffer(player, name);
            }
        );
        game.OpenFromHome<StarterPackPanel>(Home.starterPackMainGameUI.btn);
    }
}
