/*
 * Tests whether presses at a fixed pace are each answered by a level-up button, on several screens
 * and with different delays of the server. For each pairing, Buy starts a game of its own on a
 * save that Save has filled and lets the screen's function lead to the button. Only then does it
 * set the delay and let a Person press. What was heard or lost gathers in the one Hearing that the
 * caller passes in.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>Buys level after level at an even pace, as who has saved for many does.</summary>
internal static class LevelUps
{
    private const int Presses = 10;
    private const int Plenty = 100_000;

    /// <summary>Frames that the server takes to answer.</summary>
    private const int Soon = 4,
        Late = 12;

    /// <summary>
    /// Open leads from the started game to the button to be pressed. What its levels cost has to be
    /// provided in Save.
    /// </summary>
    private static readonly (string Name, int[] Lags, Func<DrivenGame, Button> Open)[] Screens =
    [
        (
            "gear",
            [Soon, Late],
            game =>
            {
                game.Press(game.Lobby.buildingPanel.equipmentBtn);
                return game.OpenItem(GunId.Crossbow).levelUpBtn;
            }
        ),
        (
            "mount",
            [Soon, Late],
            game =>
            {
                game.PressIfShown(game.OpenMounts().btn_upgrade);
                return game.Lobby.mountPanel.upgradeUI.levelUI.btn_level_up;
            }
        ),
        (
            "side-kick",
            // After each level it waits for the refund, too.
            [Soon],
            game =>
            {
                game.Press(game.OpenSideKicks().bottomBar.sideKickBtn);
                return game.Lobby.sideKickPanel.sideKickUpgradeManager.upgradeBtn;
            }
        ),
        (
            "building",
            [Soon, Late],
            game =>
            {
                game.Press(game.Lobby.buildingPanel.equipedItems[0].button);
                return game.Lobby.buildingInfoPopup.upgradeBuildingBtn;
            }
        ),
    ];

    public static void Buy(string device, float pace, Hearing hearing, Arguments arguments)
    {
        foreach (var (name, lags, open) in Screens)
        foreach (int lag in lags)
        {
            using var game = new PlaytestGame(arguments);
            game.StartWithCompanions(player => Save(game, player));
            var button = open(game);
            if (device == "pad")
                game.TakeUpGamepad();
            // It is asked on the way there and back.
            Http.Lag = _ => lag * EngineTest.FrameTime / 2;
            // Made only after the button is open, because its constructor takes over the game's
            // frames and finger; the way there is not pressed or noted as this person's.
            Person.With(device, game, pace, hearing).PressOn(button, Presses, $"{name}, answered in {lag} frames");
        }
    }

    private static void Save(DrivenGame game, Player player)
    {
        foreach (var currency in new[] { Currency.Gold, Currency.SidekickToken, Currency.MountCoin })
            player.Wallet[currency] = Plenty;
        // The gear screen opens this same crossbow, so the two must change together.
        game.Wear(player, GunId.Crossbow, Rarity.Epic);
        player.Inventory.Designs[EquipmentType.Weapon] = Plenty;
        // The index is itself an assignment: it makes the bear the ridden mount as well as
        // unlocking it at level 1.
        player.Mounts.Unlocked[player.Mounts.Ridden = MountId.Bear] = new() { Level = 1 };
        player.SideKicks.Levels[player.SideKicks.Slots[0] = SideKickId.WoodKeeper] = 1;
        player.SideKicks.Duplicates[SideKickId.WoodKeeper] = Plenty;
        // The building screen opens whatever lies in the first slot, so each item gets fragments
        // under its own id.
        foreach (var building in player.Inventory.Items)
            player.Inventory.Fragments[building.ItemId] = Plenty;
    }
}
