/*
 * The samples start on a tab with a player edited in the StartAtTab callback, or start a battle
 * and show a popup directly. Crates and Buildings also serve as the starting point for others,
 * which call them and then press or scroll further, so a change to their player reaches those
 * samples too. Buttons and list entries are addressed by index and rely on what that setup
 * provides.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>The shop and the screens on which the player grows stronger.</summary>
internal static class ShopSamples
{
    [Sample("Shop/Crates")]
    private static void Crates(DrivenGame game) =>
        game.StartAtTab(
            BottomTabGroup.Shop,
            player =>
            {
                player.Wallet[Currency.BuildingSilverKey] = 2;
                player.Features[GameFeatureUnlock.UNLOCK_TECHPART] = GameFeatureStatus.UNLOCK_SHOWED;
                // This pack's advert is a whole day away and the next one's 4000 seconds, or 1
                // hour, 6 minutes and 40 seconds, so two lengths of wait are on show.
                player.Packs[2350002] = new() { AdReadyAt = Clock.UnixSeconds + Period.DaySeconds };
                player.Packs[2390001] = new() { AdReadyAt = Clock.UnixSeconds + 4000 };
            }
        );

    [Sample("Shop/Packs")]
    private static void Packs(DrivenGame game)
    {
        Crates(game);
        game.Lobby.shopPanel.scrollbar.NormalizedY = 0;
    }

    [Sample("Shop/Shortfall")]
    private static void Shortfall(DrivenGame game)
    {
        Crates(game);
        game.Press(game.Lobby.shopPanel.supplyCratePackNew.suppliesItem.x10Btn);
    }

    [Sample("Shop/Opening")]
    private static void Opening(DrivenGame game)
    {
        Crates(game);
        game.Press(game.Lobby.shopPanel._supplyCratePack.supplyCrateItems[0].priceBtn);
    }

    [Sample("Shop/Received")]
    private static void Received(DrivenGame game)
    {
        Crates(game);
        // Gives the panel its rewards directly, with no crate opened. The ids run from
        // FirstBuilding to FirstBuilding + 7, so the eight fragments belong to different items.
        game.Lobby.shopPackReceivedPanel.SetData([
            .. Enumerable
                .Range(0, 8)
                .Select(i => new BaseRewardData
                {
                    type = ResourceType.Fragment,
                    itemId = ItemIds.FirstBuilding + i,
                    currentRarity = Rarity.Good,
                    value = 16,
                }),
        ]);
        game.RunFor(1);
    }

    [Sample("Shop/Coupon")]
    private static void Coupon(DrivenGame game)
    {
        game.StartBattle();
        // 90,061 seconds is 1 day, 1 hour, 1 minute and 1 second, so no unit of the countdown is
        // zero. It is set before the popup is shown.
        GameDataManager.LoginData.couponShopExpiry = Clock.UnixSeconds + 90061;
        game.Lobby.congratsPopup.Show();
    }

    [Sample("Progression/Buildings")]
    private static void Buildings(DrivenGame game) =>
        game.StartAtTab(
            BottomTabGroup.Buildings,
            player =>
            {
                // Needs a player who starts with at least one item. That item gets level 12 and 40
                // fragments, in contrast to the 3 fragments set for FirstBuilding below.
                var first = player.Inventory.Items[0];
                (first.Level, player.Inventory.Fragments[first.ItemId]) = (12, 40);
                player.Inventory.Fragments[ItemIds.FirstBuilding] = 3;
            }
        );

    [Sample("Progression/Building")]
    private static void Building(DrivenGame game)
    {
        Buildings(game);
        game.Press(game.Lobby.buildingListPanel.listBuildingTower[0]);
    }

    [Sample("Progression/BuildingToWin")]
    private static void BuildingToWin(DrivenGame game)
    {
        // The empty callback leaves the player as StartAtLoadout makes them. The press needs at
        // least one locked item on the panel.
        game.StartAtLoadout(_ => { });
        game.Press(game.Lobby.buildingPanel.lockedItems[0]);
    }

    [Sample("Progression/MainBase")]
    private static void MainBase(DrivenGame game)
    {
        game.StartBattle();
        UIUtils.SharedInstance.GetPopup<MainBuildingInfoPopUp>(show: true).SetupUIMainBuilding(3, 1500);
    }

    [Sample("Progression/Power")]
    private static void Power(DrivenGame game)
    {
        Building(game);
        game.RunFor(1);
        // Adds 1250 to the power read at this moment, after the building has been opened and a
        // second has passed, so the effect starts from the player's real figure.
        game.Lobby.ShowCombatPowerEffect(SaveSystem.data.combat_power + 1250);
    }

    [Sample("Progression/Talents")]
    private static void Talents(DrivenGame game)
    {
        game.StartAtTab(
            BottomTabGroup.Talents,
            player => (player.TalentLevel, player.Wallet[Currency.Gold]) = (8, 900)
        );
        // Index 8 is the ninth bonus, so the panel must list at least nine.
        game.Press(game.Lobby.talentPanel._bonusLevelTalents[8].statBtn);
    }

    [Sample("Progression/TalentShortfall")]
    private static void TalentShortfall(DrivenGame game)
    {
        // Ten gold is set as the game starts, to fall short of the price. The first press below
        // brings up the popup whose level button the second one needs.
        game.StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gold] = 10);
        game.Press(game.Lobby.talentPanel.img_tut!);
        game.Press(game.Lobby.talentPanel.popupTalentLevelup.upLevelBtn!);
    }
}
