/*
 * The patrol samples start at the patrol screen with a given figure and may press on from there.
 * The digging samples start on a board made by Laid and press rocks by their index. Laid uses no
 * chance of its own, so the same packaged pool gives the same rocks each time and the fixed
 * indexes keep their meaning.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

internal static class PastimeSamples
{
    [Sample("Pastimes/Patrol")]
    private static void Patrol(DrivenGame game) => game.StartAtPatrol(13.2);

    [Sample("Pastimes/PatrolSettingOut")]
    private static void SettingOut(DrivenGame game) => game.StartAtPatrol(0.01);

    [Sample("Pastimes/QuickPatrol")]
    private static void Quick(DrivenGame game) => game.Press(game.StartAtPatrol(1).quickEarningsBtn);

    [Sample("Pastimes/TooTired")]
    private static void TooTired(DrivenGame game)
    {
        // Energy is set to 9 as the game starts. The next line needs the quick patrol popup that
        // this press opens, and would throw if there were none.
        game.Press(game.StartAtPatrol(0, player => player.Wallet[Currency.Energy] = 9).quickEarningsBtn);
        game.Press(Scene.Find<PopupQuickPatrol>()!.EnergyBtn);
    }

    [Sample("Pastimes/DigBoard")]
    private static void DigBoard(DrivenGame game)
    {
        var farm = game.StartAtDigBoard(player => player.Dig.Board = Laid(rarity: 3));
        foreach (var id in (int[])[0, 1, 2, 3, 5, 7, 9, 16, 17, 22])
            game.Press(farm.RockyList[id].button);
    }

    [Sample("Pastimes/NoShovel")]
    private static void NoShovel(DrivenGame game)
    {
        var farm = game.StartAtDigBoard(player => player.Dig.Board = Laid(rarity: 2));
        // Four shovels are set against five presses. At one shovel a rock, the press on rock 0
        // finds none left.
        game.Server.EditPlayer(player => player.Wallet[Currency.Shovel] = 4);
        foreach (var id in (int[])[16, 17, 21, 22, 0])
            game.Press(farm.RockyList[id].button);
    }

    [Sample("Pastimes/DigChest")]
    private static void Chest(DrivenGame game)
    {
        var farm = game.StartAtDigBoard(player => player.Dig.Board = Laid(rarity: 2));
        foreach (var id in (int[])[16, 17, 21, 22])
            game.Press(farm.RockyList[id].button);
        // The large reward is taken to be present once these four rocks are pressed; a null would
        // throw here.
        game.Press(farm.LargeReward!.button);
        for (var knock = 0; knock < 3; knock++)
            game.Press(farm.farmGachaReward.castAnimBtn);
    }

    private static Board Laid(int rarity)
    {
        var pool = GameDataManager.ReadPackaged<FarmDataRewardConfig>(FarmDataRewardConfig.Name).pool;
        // Takes pool entries in order from index 3 and wraps at the end. With a pool of 10, rock 0
        // gets entry 3, rock 6 gets entry 9 and rock 7 gets entry 0. An empty pool would fail on
        // the remainder by zero.
        var rocks = Enumerable.Range(0, DigGrid.Rocks).Select(id => pool[(id + 3) % pool.Count].data_reward);
        return new(
            rarity,
            0.4f,
            0.25f,
            [.. rocks.Select(line => new Rock(line.type, line.itemId, line.itemType, line.currentRarity, line.value))]
        );
    }
}
