/*
 * Kills a boss in chapters 2 and 3 and counts the skill chests left one second later, expecting
 * none and then one.
 */
namespace Duskmere.Game.Tests;

public class BossChestTests : DrivenGame
{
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
