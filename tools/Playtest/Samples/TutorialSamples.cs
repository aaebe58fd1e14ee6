/*
 * Brings the game to moments of its tutorials, one method for each sample name. Where the moment
 * depends on play, a Bot plays until the arrow is active. Several methods then run a second or two
 * more, and the game is left standing at that point.
 */
namespace Duskmere.Playtest;

/// <summary>The movement lesson, a dialog with the longest line, and the arrow on the level's bar.</summary>
internal static class TutorialSamples
{
    [Sample("TutorialMove")]
    private static void Move(DrivenGame game)
    {
        game.Boot();
        game.AwaitFirstDay();
    }

    [Sample("TutorialMove/Gamepad")]
    private static void MoveByGamepad(DrivenGame game)
    {
        Move(game);
        game.PushKey(Key.PadNorth);
    }

    [Sample("TutorialDialog")]
    private static void Dialog(DrivenGame game)
    {
        game.StartBattle();
        // Compares the localised text after RichText.Plain, so another language may pick another
        // line. The list must not be empty.
        var longest = GameDataManager.buildingNPCTutData.listNPCTutorial.MaxBy(line =>
            RichText.Plain(LOCHelper.GetLOCText($"INGAME_DIALOG_id-{line.tutID}")).Length
        )!;
        game.Battle.npcTutorialPanel.ShowDialog(longest.tutID, null);
        game.RunFor(1);
    }

    [Sample("TutorialResearch")]
    private static void Research(DrivenGame game)
    {
        game.SkipToChapter(7);
        game.Start();
        new Bot(game).PlayUntil(() => LevelManager.Current is { arrowTut.IsActive: true });
        game.RunFor(2);
    }

    [Sample("TutorialTownMods")]
    private static void TownMods(DrivenGame game)
    {
        game.StartBattle(StageIds.First + 4);
        // Set once the battle has started and before the night does, so that the night begins with
        // it.
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_5_WAVE_START;
        // By then he has long picked them, so that the campaign has it off.
        GameDataManager.townModeDataConfigs.pityConfigs.is_new_ftue_unlock = true;
        game.StartNight();
        new Bot(game).PlayUntil(() => game.Battle.levelUpUI.arrowTut.IsActive);
        game.RunFor(1);
    }
}
