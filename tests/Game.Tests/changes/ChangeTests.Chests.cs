/*
 * Sets up the opening of a chapter chest, picking the first row whose mark is on when the control
 * is asked for.
 */
namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal ChapterChest()
    {
        StartBattle();
        Tap("chestBtn");
        RunFor(1);
        return new(
            "reward_stage",
            () => Scene.FindAll<ChestItemRewardChapterRow>().Find(chest => chest.notiChest.IsOn)!.chestBtn,
            player => player.Campaign.ChestsOpened
        );
    }
}
