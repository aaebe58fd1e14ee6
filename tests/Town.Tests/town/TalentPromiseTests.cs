/*
 * Compares the gains that the talent ladder promises with the damage and health that a tower and a
 * fighter really have. Measure takes four figures before the loop and again after 4, 60 and 120
 * talents, all in one night, and each ratio to the first reading must match the factor from
 * GainOf.
 */
namespace Duskmere.Game.Tests;

/// <summary>What the talents add up to on their ladder, against what towers and crews then have.</summary>
public sealed class TalentPromiseTests : TownTest
{
    [Fact]
    public void TheTownGainsTheSumOfTheLadder()
    {
        StartTown();
        var (tower, dojo) = (AddPlot("tower", Field), (BuildingDojo)AddPlot("dojo", new(12, 30)));
        tower.LoadData(2, BuildingSkillId.LightningTower);
        dojo.LoadData(2, BuildingSkillId.WrestlerDojo);
        StartNight();
        Hero.gun.freezeGun = true;
        RunFor(1);
        var before = Measure();
        foreach (var talents in new[] { 4, 60, 120 })
        {
            (GameDataManager.LoginData.evolve ??= new()).currentEvolveID = talents;
            BuildingConfigs.ShareInstance.ReloadTalents();
            // Percentages add up and do not compound: steps of 5, 5 and 10 give 1 + 20 / 100 =
            // 1.2.
            var (attack, health) = (GainOf(StatTypeTalent.Atk, talents), GainOf(StatTypeTalent.Hp, talents));
            // The gains are paired by position, so they must keep the order in which Measure
            // returns its figures.
            foreach (var (now, was, gain) in Measure().Zip(before, [attack, attack, health, health]))
                Assert.Equal(gain, now / was, 0.03);
        }

        double[] Measure() =>
            [
                HitAt(Field + new Vector2(4, 0)),
                HitAt(dojo.crewList[0].Position + Vector2.UnitX),
                tower.health.maxHP,
                dojo.crewList[0].health.maxHP,
            ];
    }

    /// <summary>The factor that the percentages on the ladder's steps promise together.</summary>
    private static double GainOf(StatTypeTalent kind, int talents) =>
        1 + TalentHelper.Ladder.Take(talents).Where(step => step.statType == kind).Sum(step => step.bonusValue) / 100.0;

    private double HitAt(Vector2 place)
    {
        var enemy = Dummy(place);
        enemy.moveComponent!.knockbackImmune = true;
        RunUntil(() => Lost(enemy) > 0, 10);
        // A used dummy is hidden so that it does not draw the blows meant for the next one.
        enemy.Node.Hide();
        return Lost(enemy);
    }
}
