namespace Duskmere.Playtest;

/// <summary>The movement lesson, and a dialog with the longest line.</summary>
internal static class TutorialSamples
{
    [Sample("TutorialMove")]
    private static void Move(DrivenGame game)
    {
        game.Boot();
        game.AwaitFirstDay();
    }

    [Sample("TutorialDialog")]
    private static void Dialog(DrivenGame game)
    {
        game.StartBattle();
        var longest = GameDataManager.buildingNPCTutData.listNPCTutorial.MaxBy(line =>
            RichText.Plain(LOCHelper.GetLOCText($"INGAME_DIALOG_id-{line.tutID}")).Length
        )!;
        game.Battle.npcTutorialPanel.ShowDialog(longest.tutID, null);
        game.RunFor(1);
    }
}
