/*
 * Keeps the hero wounded and checks twice that exactly one drone attends him, killing it each
 * time.
 */
namespace Duskmere.Game.Tests;

public class HealingDroneTests : TownTest
{
    [Fact]
    public void APatientHasOneDroneAndGetsAnotherWhenThatOneFalls()
    {
        StartTown();
        var dojo = (BuildingDojo)AddPlot("dojo", Field);
        Choose(dojo, BuildingSkillId.HealingDroneDojo, times: 3);
        StartNight();
        Battle.cancelSpawn = true;
        // With a million to mend, the hero still needs healing in the second round, when a
        // different drone must have come.
        Hero.playerHealth.maxHP = 1e6f;
        (Hero.playerHealth.HP, Hero.Position) = (10, Field + new Vector2(0, -0.9f * dojo.crewList[0].moveRange));
        for (var round = 0; round < 2; round++)
        {
            RunFor(6);
            Assert
                .Single(dojo.crewList, drone => drone.IsActive && drone.Position.DistanceTo(Hero.Position) < 5)
                .health.AutoKill();
        }
    }
}
