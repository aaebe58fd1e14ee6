/*
 * Lets the hero fall in a quiet night and checks the ways back: a stored extra life, the
 * countdown, a revive token and a free revive. Tests kill the hero directly, run game time, and
 * read health, pause and token state.
 */
namespace Duskmere.Game.Tests;

public class HeroReviveTests : DrivenGame
{
    [Fact]
    public void AnExtraLifeIsSpentAtOnceAndTheNextFallTakesTheCountdown()
    {
        StartQuietNight();
        Hero.playerHealth.numberRevive = 1;
        Hero.playerHealth.AutoKill();
        RunFor(0.6f);
        Assert.False(Hero.playerHealth.isDead);

        Hero.playerHealth.AutoKill();
        // The countdown has to end between 10.2 and 10.8 seconds after the fall.
        RunFor(10.2f);
        Assert.True(Hero.playerHealth.isDead);
        RunFor(0.6f);
        Assert.Equal(Hero.playerHealth.maxHP, Hero.playerHealth.HP);

        // However many revives and mornings there were, one hold still holds.
        Assert.False(Hero.disableMove.value);
        Hero.disableMove.Flip();
        Assert.True(Hero.disableMove.value);
    }

    [Fact]
    public void ATokenRevivesAtOnceAndNoneIsSpentWithoutABuildingToRevive()
    {
        StartQuietNight();
        // Server and client each hold a count, so both are set before the token is spent.
        Server.EditPlayer(player => player.Wallet[Duskmere.Server.Currency.ReviveToken] = 3);
        GameDataManager.LoginData.reviveToken = 3;
        Battle.onReviveBuildingButton();
        RunFor(0.5f);
        // With no building to revive, the button must not even send a request.
        Assert.DoesNotContain(Requests, call => call.Url.ToString().EndsWith("revive"));

        Hero.playerHealth.AutoKill();
        RunUntil(() => Battle.revivePlayerButton.Node.IsActive, 1);
        Battle.revivePlayerButton.Clicked.Invoke();
        Assert.False(Hero.playerHealth.isDead);
        RunFor(0.5f);
        Assert.Equal(2, GameDataManager.LoginData.reviveToken);
    }

    [Fact]
    public void AFreeReviveBlastsTheEnemiesAndPlaysOn()
    {
        StartQuietNight();
        var enemy = SpawnEnemy(new Vector2(20, 36), hp: 100_000).GetHealth();
        Battle.playerReviveChecking.free_stack = 1;
        Hero.playerHealth.AutoKill();
        RunFor(1.5f);
        // The game stands still until the choice is made, so the tap must also resume it.
        Assert.True(PauseController.isPaused);
        Tap("Revive");
        Assert.Equal(
            (false, false, 0),
            (PauseController.isPaused, Hero.playerHealth.isDead, Battle.playerReviveChecking.free_stack)
        );
        Assert.True(enemy.isDamaged);
    }
}
