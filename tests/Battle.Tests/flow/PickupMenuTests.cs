/*
 * Checks how the battle's state machine enters and leaves the menus that pickups and level-ups
 * open. The tests post a pickup's notification or change the state directly, then run frames or
 * seconds and expect either an open, paused menu or a return to unpaused combat.
 */
namespace Duskmere.Game.Tests;

public sealed class PickupMenuTests : FieldTest
{
    [Theory]
    [InlineData(ChestPickup.ChestPickupEvent, typeof(ChestState))]
    [InlineData(DevilDealPickup.DevilDealPickupEvent, typeof(DevilDealState))]
    [InlineData(HaloPickup.HaloPickupEvent, typeof(HaloState))]
    public void WithoutAMenuTheBattleGoesStraightOn(string pickup, Type state)
    {
        // The state is read before a frame has run, so the notification must switch it at once;
        // three frames later combat must be back.
        this.PostNotification(pickup);
        Assert.IsType(state, Battle.CurrentState);
        RunFrames(3);
        Assert.True(Battle.CurrentState is CombatState && !PauseController.isPaused);
    }

    [Fact]
    public void TheSkillMenuGrantsEachPickForFreeAndThenResumes()
    {
        Battle.numberSkillPickOnLevelUp = 2;
        var wood = Hero.playerWood.totalWood;
        Battle.ChangeState<PowerupMenuState>();
        for (var pick = 0; pick < 2; pick++)
        {
            RunFor(1);
            Assert.True(PauseController.isPaused);
            // Read again for each pick, as the second offer need not be the first. The level is
            // kept before the tap, which must raise it by exactly one.
            var skill = Battle.GetState<PowerupMenuState>().powerupChoices[0];
            var level = skill.currentLevel;
            Battle.powerupMenu.GetPowerupIcon(0).btn_price!.Activate();
            Assert.Equal(level + 1, skill.currentLevel);
        }
        RunFor(2);
        Assert.True(Battle.CurrentState is CombatState && !PauseController.isPaused);
        Assert.Equal(wood, Hero.playerWood.totalWood);
    }

    [Fact]
    public void TheSkillMenuShowsALockWhileTheHeroHasFewerPlaces()
    {
        // The unlimited case comes first because the modifier, once applied, stays in force for
        // the rest of the test.
        foreach (var isLimited in new[] { false, true })
        {
            if (isLimited)
                new LimitedTalentModifier().ModifyGame(Battle);
            Battle.ChangeState<PowerupMenuState>();
            RunFor(1);
            Assert.Equal(isLimited, Battle.powerupMenu._lockSkill.IsActive);
        }
    }

    [Fact]
    public void TheSkillMenusFreeRerollDrawsAnewOnce()
    {
        SkillGenerator.CanReroll = true;
        Battle.ChangeState<PowerupMenuState>();
        RunFor(1);
        var offer = Battle.GetState<PowerupMenuState>().powerupChoices;
        Tap("Reroll");
        // Lists are compared by their elements, so the reroll has to put a different offer in
        // place of the one kept above.
        Assert.NotEqual(offer, Battle.GetState<PowerupMenuState>().powerupChoices);
        Assert.False(Shows("Reroll"));
    }
}
