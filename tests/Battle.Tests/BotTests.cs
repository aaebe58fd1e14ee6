/*
 * Checks the bot's fighting, its walking and its patience, each in a battle set up through
 * DrivenGame. The bot plays inside PlayUntil, which returns once the given condition holds.
 */
namespace Duskmere.Game.Tests;

/// <summary>The campaign is balanced against the bot, so it has to be a fair stand-in for a player.</summary>
public sealed class BotTests : DrivenGame
{
    [Fact]
    public void ItKitesAToughPackWithoutBeingCaught()
    {
        StartQuietNight();
        Level.mainBuilding.health.isInvincible.Flip();
        for (int i = 0; i < 8; i++)
            SpawnEnemy(Hero.Position + new Vector2(12, 0).Rotate(i * 25), hp: 300, damage: 40);
        // Sums the size of each hit, whatever its sign, so health regained in between can't hide
        // damage. The limit is a quarter of the hero's full health.
        float lost = 0;
        Hero.playerHealth.onHurt.Add(damage => lost += MathF.Abs(damage));

        new Bot(this).PlayUntil(() => MapInitializer.instance.EnemyKilled == 8);
        Assert.InRange(lost, 0, Hero.playerHealth.maxHP / 4);
    }

    [Fact]
    public void ItFindsItsWayThroughAGateAndRoundTheMainBase()
    {
        StartEmptyTown();
        var home = Level.mainBuilding.Position;
        AddWall(home + new Vector2(6, 14), 60).LoadData(1, BuildingSkillId.Wall);
        Hero.Position = home + new Vector2(-3, 19);
        var legs = new Legs(this);
        // The condition does the walking: each check calls WalkTo again, and false from it ends
        // the run.
        RunUntil(() => !legs.WalkTo(home + new Vector2(0, -8)), 10);
    }

    [Fact]
    public void ItGivesUpAfterAMinuteWithoutNews()
    {
        StartQuietNight();
        float start = Clock.RealTime;
        // The condition can't come true, so only the timeout ends this.
        Assert.Throws<TimeoutException>(() => new Bot(this).PlayUntil(() => false));
        Assert.InRange(Clock.RealTime - start, 60, 62);
    }
}
