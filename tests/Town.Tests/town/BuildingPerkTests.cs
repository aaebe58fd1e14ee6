/*
 * Sets up one building per test with a chosen item level, starts the night and watches what
 * dummies, the hero or the crew go through. Defend does the setup in a fixed order, and Strike
 * turns a blow of 100 into a number that shows how vulnerable its target is. Tests that compare
 * item levels run the same scene with different levels and expect different outcomes.
 */
namespace Duskmere.Game.Tests;

/// <summary>Perks of the building items, in a fight.</summary>
public class BuildingPerkTests : TownTest
{
    [Fact]
    public void AnAcidTowerSpitsBeyondItsPoolHarderWithEachLevelUntilItBecomesAnotherKind()
    {
        var tower = Defend("tower", BuildingSkillId.AcidTower, 10);
        var enemy = Dummy(Field + new Vector2(12, 0));
        RunUntil(() => Lost(enemy) > 0, 3);
        var first = Lost(enemy);

        // Choosing the same skill again by day raises the tower's level. A fresh dummy then makes
        // the second loss comparable with the first.
        Dawn();
        Choose(tower, BuildingSkillId.AcidTower);
        StartNight();
        enemy = Dummy(Field + new Vector2(12, 0));
        RunUntil(() => Lost(enemy) > 0, 3);
        Assert.True(Lost(enemy) > first);

        Dawn();
        Choose(tower, BuildingSkillId.SpikeTower);
        StartNight();
        enemy = Dummy(Field + new Vector2(12, 0));
        RunFor(3);
        // As another kind the tower must not reach 12 units any more, so three seconds pass
        // without a loss.
        Assert.Equal(0, Lost(enemy));
    }

    [Fact]
    public void WhoeverStandsInAcidTakesMoreFromEveryBlow()
    {
        Defend("tower", BuildingSkillId.AcidTower, 1);
        var enemy = Dummy(Field + new Vector2(3, 0));
        RunFor(3);
        Assert.Equal(120, Strike(enemy));
        // Sixty units away the dummy is out of the acid, and a second later the extra 20 must be
        // gone.
        enemy.Position += new Vector2(60, 0);
        RunFor(1);
        Assert.Equal(100, Strike(enemy));
    }

    [Theory]
    [InlineData(1, false), InlineData(10, true)]
    public void WithItsItemWhatDiesInAWallOfSoundExplodes(int itemLevel, bool explodes)
    {
        Defend("dojo", BuildingSkillId.HealingDroneDojo, itemLevel);
        (Hero.Position, Hero.gun.freezeGun) = (Field, true);
        GiveSkill(SkillId.SupersonicSpeaker);
        // The second dummy stands 2.5 units behind the first and shows whether the death of the
        // first does damage around it.
        var (victim, outside) = (Dummy(Field + new Vector2(4, 0)), Dummy(Field + new Vector2(6.5f, 0)));
        RunUntil(() => Lost(victim) > 0, 10);
        victim.enemyHealth.AutoKill();
        RunFor(0.2f);
        Assert.Equal(explodes, Lost(outside) > 0);
    }

    [Fact]
    public void AWrestlerMendsByNight()
    {
        var health = ((BuildingDojo)Defend("dojo", BuildingSkillId.WrestlerDojo, 1)).crewList[0].health;
        health.HP = health.maxHP / 2;
        RunFor(9);
        // From 0.50 of its health to 0.58 in nine seconds, give or take 0.01.
        Assert.Equal(0.58f, health.HP / health.maxHP, 0.01f);
    }

    [Theory]
    [InlineData(1, 115, false), InlineData(10, 130, false), InlineData(20, 130, true)]
    public void TheBuriedStandStillTakeMoreAndAreSwallowed(int itemLevel, float blow, bool swallowed)
    {
        var crew = ((BuildingDojo)Defend("dojo", BuildingSkillId.BurialDojo, itemLevel)).crewList[0];
        RunFor(2.5f);
        var enemy = Dummy(crew.Position + new Vector2(1, 1.5f), walks: true);
        enemy.ForceTargetMove = crew.health;
        RunUntil(() => BurialSystem.SharedInstance.IsBurial(enemy));
        Assert.Equal(0, enemy.agent!.Speed);

        // At most 24 steps of half a second, so a swallowing has 12 seconds to happen. The loop
        // ends early once the enemy is inactive.
        for (var i = 0; i < 24 && enemy.IsActive; i++)
        {
            // The burial may end during the loop, and the raised blow is only expected while it
            // lasts.
            if (BurialSystem.SharedInstance.IsBurial(enemy))
                Assert.Equal(blow, Strike(enemy));
            RunFor(0.5f);
        }
        Assert.Equal(swallowed, !enemy.IsActive);
    }

    /// <summary>What a blow of 100 costs.</summary>
    private static float Strike(AIComponent enemy)
    {
        var before = Lost(enemy);
        enemy.enemyHealth.Hurt(-100);
        return MathF.Round(Lost(enemy) - before);
    }

    private BuildingBase Defend(string plot, int skillId, int itemLevel)
    {
        StartTown(itemLevel);
        var building = AddPlot(plot, Field);
        Choose(building, skillId);
        StartNight();
        return building;
    }
}
