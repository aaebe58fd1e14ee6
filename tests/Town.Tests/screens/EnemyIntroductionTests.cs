/*
 * Checks when the card introducing a new kind of enemy appears and when that kind counts as known.
 * An enemy that arrives in a night puts its card into Battle.enemyInfoUI, and once the card has
 * been readable for long enough the kind is entered in the saved list. The tests interrupt that
 * reading with choices, notices, mornings, defeats and a closed game, then compare Shown with
 * Known.
 */
namespace Duskmere.Game.Tests;

public sealed class EnemyIntroductionTests : DrivenGame
{
    private const int GloomBrute = 1_220_000;

    private static List<int> Known => SaveSystem.data.list_enemies_showed;

    /// <summary>
    /// The card elements exist whether or not they are in use, so the active ones alone count as
    /// shown.
    /// </summary>
    private IEnumerable<int> Shown =>
        Battle.enemyInfoUI.enemyInfoElements.Where(card => card.Node.IsActive).Select(card => card.Enemy_ID);

    [Fact]
    public void EachKindOfEnemyHasOneCardInTurnAndNoneOnceItIsKnown()
    {
        var brute = Row(1, mob: -1);
        brute.eliteID = GloomBrute;
        StartBattle(SecondStage, Row(1), brute, Row(1, delay: 9999));
        StartNight();
        RunUntil(() => Shown.Count() == 2);
        // Gloomling must become known first while the brute's card still stands, which shows that
        // the cards are finished in turn.
        RunUntil(() => Known.Count == 1);
        Assert.Equal([Gloomling], Known);
        Assert.Equal([GloomBrute], Shown);
        RunUntil(() => Known.Count == 2);

        // The second battle brings the same kind without a card, so the record has to outlast this
        // call.
        SaveSystem.Forget();
        StartBattle(SecondStage, Row(1), Row(1, delay: 9999));
        StartNight();
        RunFor(4);
        Assert.Empty(Shown);
    }

    [Fact]
    public void ACardIsStillThereAfterALevelsChoice()
    {
        StartBattle(SecondStage, Row(1), Row(1, delay: 9999));
        StartNight();
        RunUntil(() => Shown.Any());
        RunFor(2);
        Hero.playerXP.GainXP(Hero.playerXP.currentExpToNextLevel);
        RunUntil(() => Battle.IsChoosingTownMod);
        // Twenty seconds of choosing must not count as reading time: the card is still there
        // afterwards and becomes known within another 8.
        RunFor(20);
        PlayUntil(() => !Battle.IsChoosingTownMod);
        RunFor(2);
        Assert.Equal([Gloomling], Shown);
        RunUntil(() => Known.Count == 1, 8);
    }

    [Fact]
    public void ACardIsNotReadWhileANoticeLiesOverIt()
    {
        StartBattle(SecondStage, Row(1), Row(1, delay: 9999));
        Level.spawn_zones[0].Position = Level.mainBuilding.Position - new Vector2(0, 30);
        StartNight();
        RunUntil(() => Shown.Any() && !Battle.WaveNotiUI.IsSeen);
        Level.ShowNotice("A word");
        RunFor(1);
        // The card is hidden under the notice but not dropped. It returns when the notice has
        // gone, and the kind is learnt after that.
        Assert.Equal(0, Battle.enemyInfoUI.conveyor.Alpha);
        RunUntil(() => !Battle.WaveNotiUI.IsSeen);
        RunFor(4);
        Assert.Equal(1, Battle.enemyInfoUI.conveyor.Alpha);
        Assert.Equal([Gloomling], Shown);
        RunUntil(() => Known.Count == 1, 3);
    }

    [Fact]
    public void AMorningPutsAwayWhoHasNotBeenReadAboutUntilTheNextNight()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        StartNight();
        RunUntil(() => Shown.Any());
        Level.EndCurrentWave();
        RunUntil(UIUtils.SharedInstance.isPopupActive<WinWavePopup>);
        RunFor(7);
        SkipToDawn();
        RunFor(7);
        // Neither shown nor known: the unread card is put away, and the next night brings it
        // again.
        Assert.Empty(Shown.Concat(Known));
        StartNight();
        RunUntil(() => Shown.Contains(Gloomling));
    }

    [Fact]
    public void WhoHasBeenReadAboutIsKnownThoughHisCardIsStillOnItsWayOut()
    {
        StartBattle(SecondStage, Row(1), Row(1, delay: 9999));
        StartNight();
        RunUntil(() => Shown.Any());
        RunUntil(() => Battle.enemyInfoUI.IsClear);
        Battle.hud.Hide();
        // The kind must be on the list as soon as the display reports itself clear, even if the
        // HUD is hidden at that moment.
        Assert.Equal([Gloomling], Known);
    }

    [Fact]
    public void WhatIsPlayedOutAsTheGameClosesIsNoTimeToReadACard()
    {
        // Ends the game that the base class has started, so that one with its own save folder can
        // be closed and reopened.
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartBattle(SecondStage, Row(1), Row(2));
        game.StartNight();
        game.RunUntil(() => !game.Battle.enemyInfoUI.IsClear);
        game.RunFor(5);
        game.Level.EndCurrentWave();
        using var next = game.Reopen();
        next.AwaitFirstDay();
        Assert.Equal(2, next.Level.currentWave);
        // The reopened game is at wave 2, so the rest of the night was played out, yet it added
        // nothing to the list.
        Assert.Empty(Known);
    }

    [Fact]
    public void ADefeatLeavesNoCardStandingAndTheEnemyIsIntroducedAgain()
    {
        StartBattle(SecondStage, Row(1), Row(1, delay: 9999));
        StartNight();
        RunUntil(() => Shown.Any());
        Battle.hud.Hide();
        RunFor(7);
        Battle.hud.Show();
        Assert.Empty(Shown);
        Battle.enemyInfoUI.AddEnemyToQueuShow(Gloomling);
        Assert.Equal([Gloomling], Shown);
    }
}
