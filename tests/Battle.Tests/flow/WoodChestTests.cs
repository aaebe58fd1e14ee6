namespace Duskmere.Game.Tests;

public class WoodChestTests : DrivenGame
{
    [Theory]
    [InlineData(2)]
    [InlineData(12)]
    public void TheFreeWoodLiesClearOfTheTraderAndOfEveryPrice(int chapter)
    {
        StartBattle(StageIds.OfChapter(chapter));
        for (var chest = 0; chest < 2; chest++)
        {
            Level.OpenWoodChest?.Hide();
            Level.loseAutoSpawnRvSilver = true;
            Level.SpawnRewardVideoWood();
            var place = Level.OpenWoodChest!.Position;
            Assert.All(
                Level
                    .listBuilding.Select(building => building.upgradeZone.Node)
                    .Append(Level.mainBuilding.tradingGroup.Node),
                pad => Assert.InRange(place.DistanceTo(pad.Position), 3, 100)
            );
            Assert.True(Navigation.CanWalk(Hero.Position, place));
        }
    }
}
