/*
 * Checks where the free wood chest is placed and how much wood it holds after a defeat. The
 * placement test spawns chests in several chapters and measures each against the building pads,
 * the crews, the scenery and the camera. The defeat tests lose a night, tap "Try again" and read
 * the reward from the chest that appears.
 */
namespace Duskmere.Game.Tests;

public class WoodChestTests : DrivenGame
{
    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(12)]
    public void TheFreeWoodLiesInSightClearOfTheTraderTheCrewsAndEveryPriceAndBehindNothing(int chapter)
    {
        StartBattle(StageIds.OfChapter(chapter));
        for (var chest = 0; chest < 3; chest++)
        {
            // The previous chest is hidden first, so each of the three rounds checks a newly
            // placed one.
            Level.OpenWoodChest?.Hide();
            Level.loseAutoSpawnRvSilver = true;
            Level.SpawnRewardVideoWood();
            var place = Level.OpenWoodChest!.Position;
            // The lower bound is the rule, 3 units clear of each pad; 100 is merely a wide upper
            // limit.
            Assert.All(
                Level
                    .listBuilding.Select(building => building.upgradeZone.Node)
                    .Append(Level.mainBuilding.tradingGroup.Node),
                pad => Assert.InRange(place.DistanceTo(pad.Position), 3, 100)
            );
            Assert.All(
                Level.listBuilding.OfType<BuildingDojo>(),
                dojo => Assert.InRange(place.DistanceTo(dojo.crewSpawnPosition.Position), 4.2f, 100)
            );
            // A prop hides the chest if it is less than 1.5 to the side and up to 3 lower in Y.
            // For a chest at (0, 10), a prop at (1, 8) fails and one at (1, 11) does not.
            Assert.DoesNotContain(
                Level.scenery,
                prop => MathF.Abs(prop.X - place.X) < 1.5f && place.Y - prop.Y is > 0 and < 3
            );
            Assert.True(Navigation.CanWalk(Hero.Position, place));
            // The test's window is as narrow as any.
            Assert.True(Camera.Main!.Sees(place));
        }
    }

    [Fact]
    public void TheWoodOwedAfterADefeatPaysForALevelThatIsOnSale()
    {
        StartBattle();
        // The main base lets none of them rise.
        while (Level.listBuilding.Exists(plot => plot is BuildingTower { current_buildding_level: 0 }))
            BuildPlot<BuildingTower>();
        while (Level.listBuilding.Exists(plot => plot is BuildingDojo { current_buildding_level: 0 }))
            BuildPlot<BuildingDojo>();
        LoseNight();
        Tap("Try again");
        PlayUntil(() => Level.OpenWoodChest is not null);
        // With no tower or dojo left at level 0, the sum owed is the full price of the main base.
        Assert.Equal(Level.mainBuilding.FullPrice, Level.OpenWoodChest!.Require<RVSilver>().silverReward);
    }

    [Fact]
    public void TheWoodOwedAfterADefeatComesToWhoHasAFreeBuildToo()
    {
        StartBattle();
        TownModManager.Instance.PickTownMod(TownModId.FreeBuild, 1);
        LoseNight();
        Tap("Try again");
        PlayUntil(() => !Level.nightMode);
        RunFor(1);
        // The free build is still unspent, yet the chest must not be worth nothing on that
        // account.
        Assert.True(Town.IsNextBuildFree);
        Assert.InRange(Level.OpenWoodChest!.Require<RVSilver>().silverReward, 10, 1000);
    }
}
