/*
 * Plays nights in which three power-ups lie on the field and checks what becomes of them: one is
 * taken, nobody comes, the night is given up, or an enemy's card competes for attention. The tests
 * start from StartNightWithPowerups, move the hero by setting his position and run frames so that
 * the game can react. Lying searches the scene anew at each use, so it shows what is left at that
 * moment.
 */
namespace Duskmere.Game.Tests;

/// <summary>The nights in which power-ups lie out.</summary>
public sealed class PowerupNightTests : DrivenGame
{
    private static List<PowerupPickup> Lying => Scene.FindAll<PowerupPickup>();

    [Fact]
    public void TheHeroFightsForOneOfThreeAndKeepsItForTheRun()
    {
        StartNightWithPowerups();
        Assert.Equal(3, Lying.Select(one => one.powerup).Distinct().Count());
        var prize = Lying.Find(one => one.powerup.nameStringID.key.Contains("swift")) ?? Lying[0];
        // Both are noted now, because the pickup is gone from the scene once the hero has fetched
        // it.
        var (taken, place) = (prize.powerup, prize.Position);
        Assert.DoesNotContain(AIController.aiComponents, enemy => enemy.IsActive);
        // Six units away is close enough to wake eight enemies. Only afterwards does the hero step
        // onto the prize itself.
        Hero.Position = place + new Vector2(0, 6);
        RunFrames(3);
        Assert.Equal(8, AIController.aiComponents.Count(enemy => enemy.IsActive));
        Hero.Position = place;
        RunFor(0.5f);
        Assert.Empty(Lying);
        Assert.Equal([taken], PowerupGenerator.Instance.takenPowerups);
        Assert.True(Shows(taken.nameString));

        SkipToDawn();
        var left = Battle;
        ControlMoveScene.LoadMorning();
        RunUntil(() => left.IsDestroyed);
        AwaitFirstDay();
        // The battle has been loaded anew, so names are compared here and not instances as before
        // the reload.
        Assert.Equal([taken.nameString], PowerupGenerator.Instance.takenPowerups.Select(one => one.nameString));
        Assert.DoesNotContain(taken.nameString, PowerupGenerator.Instance.powerupPool.Select(one => one.nameString));
    }

    [Fact]
    public void WhatNobodyFetchesIsGoneAndANightThatIsGivenUpGivesNothing()
    {
        StartNightWithPowerups();
        // The night has run 7.5 seconds already, so this looks at it after 30.5.
        RunFor(23);
        Assert.Empty(Lying);
        Level.Retreat();
        RunUntil(() => IsDay && IsTownOpen, 20);
        StartNight();
        RunFor(7);
        Hero.Position = Lying[0].Position;
        RunFor(0.5f);
        Assert.Single(PowerupGenerator.Instance.takenPowerups);
        Level.Retreat();
        RunUntil(() => IsDay && IsTownOpen, 20);
        Assert.Empty(PowerupGenerator.Instance.takenPowerups);
        StartNight();
        RunFor(7);
        Assert.Equal(3, Lying.Count);
    }

    [Fact]
    public void NoCardOfANewEnemyLiesOverTheChoice()
    {
        // At 5 seconds nothing lies out yet. The card then holds the power-ups back: at 8 seconds
        // there are still none, though 7 are enough in a night without a card.
        StartNightWithPowerups(seconds: 5);
        Battle.enemyInfoUI.AddEnemyToQueuShow(Gloomling);
        RunFor(3);
        Assert.Empty(Lying);
        RunUntil(() => Lying.Count == 3, 8);
        // Now the other way round: a card queued while the three lie there stays hidden until they
        // are gone.
        Battle.enemyInfoUI.AddEnemyToQueuShow(GameDataManager.enemy.listElite[0].id);
        RunFor(3);
        Assert.True(Battle.enemyInfoUI.IsClear);
        RunUntil(() => Lying.Count == 0, 25);
        RunFor(0.5f);
        Assert.False(Battle.enemyInfoUI.IsClear);
    }

    private void StartNightWithPowerups(float seconds = 7.5f)
    {
        var row = Row(1, delay: 60);
        row.powerups = true;
        StartBattle(SecondStage, row, Row(2, delay: 60), Row(3));
        StartNight();
        RunFor(seconds);
        // The hero has to outlive waits of more than 20 seconds among enemies.
        Hero.playerHealth.isInvincible.Flip();
    }
}
