/*
 * Checks the chests a battle offers: a gold chest that pauses play until a bot has worked through
 * its roll, and a boss's skill chest from chapter 3 on.
 */
namespace Duskmere.Game.Tests;

public class ChestSourceTests : DrivenGame
{
    [Fact]
    public void A_late_map_holds_a_gold_chest_and_the_bot_gets_through_its_roll()
    {
        StartBattle(StageIds.OfChapter(12));
        // Single fails unless the map holds exactly one gold chest, whose place the hero then
        // takes.
        Hero.Position = Assert.Single(Scene.FindAll<GoldChest>()).Position;
        RunFor(1);
        Assert.True(PauseController.isPaused);

        new Bot(this).PlayUntil(() => !PauseController.isPaused);

        Assert.True(Hero.playerGold.Gold > 0);
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 1)]
    public void A_boss_leaves_a_skill_chest_from_the_third_chapter_on(int chapter, int chests)
    {
        StartQuietNight(StageIds.OfChapter(chapter));
        SpawnEnemy(new Vector2(0, 28), GameDataManager.enemy.listBoss[0].id).GetHealth().AutoKill(Hero);
        RunFor(1);

        Assert.Equal(chests, Scene.FindAll<SkillChest>().Count);
    }
}
