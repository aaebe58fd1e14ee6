/*
 * Checks what becomes of a night when the game is closed in its last seconds and opened again. The
 * tests play a stage in a `DrivenGame` that keeps its data in a temporary folder, bring the night
 * to its end with `ClearTheField`, and then either reopen the game or dispose of it and read the
 * save. The wave, the gold and the losses tell how the night was counted. xUnit makes a new
 * instance for each case, so the folder is not shared between them, and it goes only after the
 * test's own games are disposed of.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Who closes the game in the last seconds of a night gets what they would have brought.</summary>
public sealed class ClosingTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    public enum Attention
    {
        Battle,
        PauseMenu,
        Choice,
        Roll,
    }

    [Theory]
    [InlineData(Attention.Battle)]
    [InlineData(Attention.PauseMenu)]
    [InlineData(Attention.Choice)]
    [InlineData(Attention.Roll)]
    public void AClearedFieldIsAWonNight(Attention attention)
    {
        using var game = new DrivenGame(dataFolder: folder.Location);
        ClearTheField(game, waves: 2);
        var gold = game.Server.ReadPlayer().Wallet[Currency.Gold];
        // As if the last enemy had fallen before any check is accepted, for which the clock has to run.
        SlowUpdateSystem.Instance.StartDayMode();
        SlowUpdateSystem.Instance.StartNightMode(1);
        // With its routines stopped the night cannot come to its own end during the half second
        // below, so the win has to come from closing the game.
        game.Level.Tonight.StopAllRoutines();
        if (attention == Attention.PauseMenu)
            game.Hold(Key.Escape, 0.5f);
        else if (attention == Attention.Choice)
            game.Hero.playerXP.GainXP(game.Hero.playerXP.currentExpToNextLevel);
        else if (attention == Attention.Roll)
            UIUtils.SharedInstance.ShowPopup<SkillRollUI>();
        game.RunFor(0.5f);
        Assert.False(game.Level.IsNightDecided);
        using var next = game.Reopen();
        next.AwaitFirstDay();
        Assert.Equal(2, next.Level.currentWave);
        Assert.True(next.Server.ReadPlayer().Wallet[Currency.Gold] > gold);
    }

    [Fact]
    public void TheLastNightLeadsToItsVictory()
    {
        using var game = new DrivenGame(dataFolder: folder.Location);
        ClearTheField(game, waves: 1);
        // The `using` above disposes of the game once more when the test ends, so a second
        // `Dispose` has to do no harm.
        game.Dispose();
        Assert.Equal(1, SaveSystem.data.battleSaveData.wave);
    }

    [Fact]
    public void WhatTheLastSecondsBringIsNotSkipped()
    {
        using var game = new DrivenGame(dataFolder: folder.Location);
        ClearTheField(game, waves: 2);
        // An enemy is still due one second after the closing, so the night is not won and wave 1
        // has to be played again.
        Alarm.After(1, () => game.SpawnDummy(new Vector2(20, 0)));
        using var next = game.Reopen();
        next.AwaitFirstDay();
        Assert.Equal(1, next.Level.currentWave);

        ClearTheField(next);
        // Here the pending second brings a defeat instead: the wave stays at 1 and one loss is
        // recorded.
        Alarm.After(1, () => next.Level.mainBuilding.health.AutoKill());
        using var last = next.Reopen();
        last.AwaitFirstDay();
        Assert.Equal(
            (1, 1),
            (last.Level.currentWave, last.Server.ReadPlayer().Campaign.RecordOf(DrivenGame.SecondStage).Losses)
        );
    }

    private static void ClearTheField(DrivenGame game, int waves)
    {
        game.StartBattle(DrivenGame.SecondStage, [.. Enumerable.Range(1, waves).Select(wave => DrivenGame.Row(wave))]);
        ClearTheField(game);
    }

    private static void ClearTheField(DrivenGame game)
    {
        game.StartNight();
        // The end of the wave is only called for once the check is accepted.
        game.RunUntil(() => SlowUpdateSystem.Instance.AcceptCheckEndWave, 60);
        game.RunFor(3);
        game.Level.EndCurrentWave();
        game.RunFor(0.5f);
    }
}
