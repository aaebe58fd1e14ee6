/*
 * Checks where chests come from: the gold chest lying on a late map, and those dropped by bosses
 * and elites. The first test travels between chapters to see that an opened chest does not return;
 * the second kills one enemy and counts what it leaves.
 */
namespace Duskmere.Game.Tests;

public class ChestSourceTests : DrivenGame
{
    [Fact]
    public void A_late_map_holds_one_gold_chest_for_good_and_the_bot_gets_through_its_roll()
    {
        StartBattle(StageIds.OfChapter(12));
        OpenChest();
        TravelTo(9);
        OpenChest();
        // Chapter 12's chest was opened at the start, and neither the visit to chapter 9 nor a new
        // play session may bring it back.
        Protocol_Set.OpenPlaySession();
        RunFor(1);
        TravelTo(12);
        Assert.Empty(Scene.FindAll<GoldChest>());

        void OpenChest()
        {
            Hero.Position = Assert.Single(Scene.FindAll<GoldChest>()).Position;
            RunFor(1);
            Assert.True(PauseController.isPaused);
            new Bot(this).PlayUntil(() => !PauseController.isPaused);
            Assert.True(Hero.playerGold.Gold > 0);
        }

        void TravelTo(int chapter)
        {
            var left = Battle;
            // Chapters count from 1 and the list from 0.
            SelectedMap.Stage = GameDataManager.stages.listStages[chapter - 1];
            GameDataManager.LoginData.dataStage.idStageSelect = SelectedMap.Stage.stageID;
            ControlMoveScene.MoveToBattle();
            // Waiting for the old battle to end keeps the next wait from being answered by it.
            RunUntil(() => left.IsDestroyed, 20);
            AwaitFirstDay();
            Assert.Equal(StageIds.OfChapter(chapter), Level.currentStageID);
        }
    }

    /// <summary>
    /// A boss leaves a skill chest unless this is the last night, when no later wave could use it.
    /// An elite leaves silver and no skill chest, and Trials drop nothing for the yard.
    /// </summary>
    [Theory]
    [InlineData(EnemyType.Boss, false, 1, ChestDropType.Gold)]
    [InlineData(EnemyType.Boss, true, 0, ChestDropType.Gold)]
    [InlineData(EnemyType.Elite, false, 0, ChestDropType.Silver)]
    [InlineData(EnemyType.Boss, false, 1, null, PlayMode.Trials)]
    public void The_great_leave_a_chest_for_the_yard_and_a_boss_one_of_skills_unless_it_is_too_late(
        EnemyType type,
        bool isLastNight,
        int skillChests,
        ChestDropType? forTheYard,
        PlayMode mode = PlayMode.Normal
    )
    {
        StartQuietNight(StageIds.OfChapter(4));
        GameDataManager.Instance.playMode = mode;
        // On the last night the current wave equals the total; otherwise one more is still to
        // come.
        Level.totalWave = Level.currentWave + (isLastNight ? 0 : 1);
        var id =
            type == EnemyType.Boss
                ? GameDataManager.enemy.listBoss[0].id
                : GameDataManager.enemy.EliteDict.Keys.First();
        SpawnEnemy(new Vector2(0, 28), id).GetHealth().AutoKill(Hero);
        RunFor(1);
        Assert.Equal(skillChests, Scene.FindAll<SkillChest>().Count);
        // A null kind means that no yard chest may lie there, and SingleOrDefault throws if there
        // is more than one.
        Assert.Equal(forTheYard, Scene.FindAll<ChestDropPickup>().SingleOrDefault()?.chestType);
    }
}
