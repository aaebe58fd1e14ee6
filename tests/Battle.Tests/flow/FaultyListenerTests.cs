/*
 * Lets one listener, unit or spawn fail and checks that the rest of the night still happens. The
 * theory plants a fault at a named moment, wins the night and expects the second wave; the other
 * test puts failing units among the slowly updated ones. `Fail` throws the marked exception, and
 * `ThrowIfErrors` takes the expected errors out of the list and counts them, so that an unexpected
 * one still fails the test.
 */
namespace Duskmere.Game.Tests;

/// <summary>One town mod or rune that fails costs nobody his night.</summary>
public class FaultyListenerTests : DrivenGame
{
    private const string Fault = "A listener's fault";

    private int faults;

    protected override void ThrowIfErrors()
    {
        // The planted errors have to go before the base check sees them. Spawn errors are known by
        // their beginning, since they come from the missing transform and not from `Fail`.
        faults += Errors.RemoveAll(static error => error.Contains(Fault) || error.StartsWith("A spawn"));
        base.ThrowIfErrors();
    }

    [Theory]
    [InlineData("nightfall")]
    [InlineData("a kill")]
    [InlineData("a death")]
    [InlineData("a spawn")]
    [InlineData("the wood of the morning")]
    [InlineData("the end of the wave")]
    [InlineData("daybreak")]
    public void ANightGoesOnWhateverFailsAt(string moment)
    {
        StartBattle(SecondStage, Row(1, count: 3), Row(2));
        if (moment == "nightfall")
            Level.on_start_night_mode_action.Add(Fail);
        else if (moment == "a kill")
            ProjectileImpactEvents.SharedInstance.AddKillEnemy((_, _) => Fail());
        else if (moment == "a spawn")
            Level.spawn_zones.ForEach(static zone => zone.spawnTransforms = [null!]);
        else if (moment == "the wood of the morning")
            Level.morningWood.Add(static () => throw new InvalidOperationException(Fault));
        else if (moment == "the end of the wave")
            Level.AddObserver(Fail, Notifications.EndWave);
        else if (moment == "daybreak")
            Level.on_start_daily_mode_action.Add(Fail);

        StartNight();
        // With its transform gone the spawn case may never count three enemies, so it does not
        // wait for them.
        RunUntil(() => Enemies.Count == 3 || moment == "a spawn");
        if (moment == "a death")
            Enemies.ForEach(static enemy => enemy.enemyHealth.onDeath.Add(Fail));
        WinNight();
        RunUntil(() => Battle.startWaveButton.Node.IsActive);
        // Without the count of faults the test would also pass if the listener had never been
        // called.
        Assert.Equal((2, true), (Level.currentWave, faults > 0));
    }

    [Fact]
    public void AUnitThatFailsLeavesTheOthersTheirTick()
    {
        StartQuietNight();
        // One failing unit for every step in a slow update's period, rounded up, stands in line
        // before the healthy one.
        for (var step = 0; step < SlowUpdateSystem.SlowUpdateTime / Clock.StepDelta; step++)
            Place(new Unit { tick = Fail });
        var ticks = 0;
        Place(new Unit { tick = () => ticks++ });
        RunFor(1.1f);
        Assert.Equal(2, ticks);
    }

    private static void Fail() => throw new InvalidOperationException(Fault);

    private static void Fail(object? sender, object? args) => Fail();

    private sealed class Unit : SlowUpdateMono
    {
        public Action tick = null!;

        public override void OnUpdateNightMode() => tick();
    }
}
