/*
 * Shows the gold mine in two ways. Pit copies the mine's template into an ordinary battle and lays
 * out its finds by hand, while Won and Morning enter the mode itself, Morning playing on from
 * where Won stops.
 */
namespace Duskmere.Playtest;

/// <summary>The gold mine's pit with one of each find, and a crate.</summary>
internal static class MineSamples
{
    [Sample("Maps/MinePit")]
    private static void Pit(DrivenGame game)
    {
        game.StartBattle();
        var mine = Templates.Get("Map/GoldMine").Copy(new Vector2(0, 22)).Require<MinesController>();
        // Set by hand, since this battle was not entered through EnterMode.
        GameDataManager.Instance.playMode = PlayMode.GoldMine;
        PlayerDataPrefabs.TutBattleMysteryMine = true;
        game.Hero.Position = new Vector2(0, 13);
        // The eight finds lie in a row, two units apart: index 0 at x = -7, index 7 at x = 7.
        foreach (var (i, kind) in new[] { 0, 3, 6, 9, 21, 18, 19, 20 }.Index())
            mine.SetItemReward(
                WireJson.Blank<ItemRewardMine>(it =>
                {
                    it.idItemRewardMine = kind;
                    it.quality = 1;
                }),
                new Vector2(i * 2 - 7, 19.5f)
            );
        ObjectPooler.SharedInstance.Spawn(Crate.PoolTag, new Vector2(7, 13));
    }

    /// <summary>The first held wave, with what it pays.</summary>
    [Sample("Modes/MineWon")]
    private static void Won(DrivenGame game)
    {
        game.StartWithModes();
        game.EnterMode(PlayMode.GoldMine);
        game.StartNight();
        game.Level.EndCurrentWave();
        // The popup does not open in the same step as the wave ends, so the game runs until it is
        // active.
        game.RunUntil(UIUtils.SharedInstance.isPopupActive<WinWavePopup>);
        game.RunFor(1);
    }

    [Sample("Modes/MineMorning")]
    private static void Morning(DrivenGame game)
    {
        Won(game);
        game.PlayUntil(() => game.IsDay);
        game.AwaitFreeDay();
    }
}
