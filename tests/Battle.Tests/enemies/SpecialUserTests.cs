/*
 * Lets enemies use their built-in special of their own accord, with no call to Use. WithoutSkills
 * clears their table skills first, so that what is seen comes from the special, and RunUntil waits
 * up to twelve seconds for it to begin.
 */
namespace Duskmere.Game.Tests;

/// <summary>The enemies that carry a special, left to use it by themselves.</summary>
public class SpecialUserTests : EnemyTest
{
    [Theory]
    [InlineData(EnemyIds.SlimeRegent, 1), InlineData(1220005, 2)]
    public void SlimesThrowGlobsThatGrowWithTheStage(int id, int globs)
    {
        var slime = WithoutSkills(id);
        MapInitializer.instance.stageAtkMultiplier = 3;
        RunUntil(() => HeroDamage > 0, 12);
        // Gives the second glob time to land, and shows any hit beyond the expected number.
        RunFor(2);
        // Each glob costs 30 with the stage multiplier at 3.
        Assert.Equal((30 * globs, true), (HeroDamage, slime.IsActive));
    }

    [Theory]
    [InlineData(0, 0.6f * Damage), InlineData(3, 0)]
    public void TheGreatWatchersBeamStrikesWhoeverStaysOnItsWarning(float sidestep, float damage)
    {
        var watcher = WithoutSkills(1220002);
        RunUntil(() => watcher.Node.Find("Warning")!.IsActive, 12);
        // He moves only once the warning shows: staying costs 0.6 of the enemy's damage, three
        // units to the side cost nothing.
        Hero.Position += new Vector2(0, sidestep);
        RunFor(2);
        Assert.Equal(damage, HeroDamage, 0.01f);
    }

    [Fact]
    public void TheNightHunterSwoopsAndStops()
    {
        var hunter = WithoutSkills(1220023, distance: 11);
        RunUntil(() => hunter.Position.X < Field.X + 10, 12);
        RunFor(1.5f);
        // It must end within three units of the hero's spot, so a swoop that runs on past him
        // fails.
        Assert.InRange(hunter.Position.DistanceTo(Field), 0, 3);
    }

    [Fact]
    public void TheGloomBruteRoarsAtTheHero()
    {
        var brute = WithoutSkills(1220000);
        // No assertion follows; reaching this state in time is the test.
        RunUntil(() => brute.animator.State == ANIM_FIELD.Special, 12);
    }

    [Theory]
    [InlineData(2, true), InlineData(6, false)]
    public void APuffballPopsBesideTheHero(float distance, bool pops)
    {
        var puffball = Rooted(1210025, distance);
        RunFor(8);
        Assert.Equal((pops, pops), (!puffball.IsActive, HeroDamage > 0));
    }

    private AIComponent WithoutSkills(int id, float distance = 6)
    {
        var enemy = Rooted(id, distance);
        enemy.enemySkills.Clear();
        return enemy;
    }
}
