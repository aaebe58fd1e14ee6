/*
 * Runs the shipped chapters on their real maps, to catch faults in the map data as well as in the
 * code. Walkers are sent from each spawn zone to the keep, a Bot plays through the lessons, and
 * the camera and the popup for new buildings are checked. NumberTutBattle is the lesson counter
 * that decides what a battle shows, so tests set it before they call RetryWave or read the offers.
 */
namespace Duskmere.Game.Tests;

/// <summary>The chapters as they are shipped: their own maps, lessons and scenes.</summary>
public sealed class CampaignTests : DrivenGame
{
    private const int AfterThirdChapter = 32;

    /// <summary>
    /// The second argument of Range is a count, so these are chapters 2 to 18.
    /// </summary>
    public static TheoryData<int> Chapters => [.. Enumerable.Range(2, 17)];

    [Theory]
    [MemberData(nameof(Chapters))]
    public void AWalkerFromEveryZoneReachesTheKeepDryShod(int chapter)
    {
        StartQuietNight(StageIds.OfChapter(chapter));
        // The huge health and zero damage keep walkers and keep alive for the whole way.
        var walkers = Level.spawn_zones.ConvertAll(zone => SpawnEnemy(zone.Position, hp: 1e9f, damage: 0));
        RunUntil(
            () =>
            {
                // The condition is evaluated again as time runs, so every walker is checked all
                // along its way, not just on arrival.
                Assert.All(
                    walkers,
                    walker => Assert.True(BlockPlayerMovement.ShareInstance.IsStatableOnMap(walker.Node))
                );
                walkers.RemoveAll(walker => walker.Position.DistanceTo(Level.mainBuilding.Position) < 14);
                return walkers.Count == 0;
            },
            45
        );
    }

    [Theory]
    [InlineData(4)]
    [InlineData(6)]
    [InlineData(8)]
    [InlineData(12)]
    [InlineData(14)]
    [InlineData(16)]
    [InlineData(18)]
    public void WallsDelayACrowdButLeaveNobodyStranded(int chapter)
    {
        StartBattle(StageIds.OfChapter(chapter), Row(1, delay: 9999), Row(2));
        // Lets all walls be built at once, whatever level of the main base they normally ask for.
        Level.listBuilding.ForEach(plot => plot.requireUnlockMainbaseLevel = 1);
        foreach (var _ in Level.listBuilding.OfType<BuildingWall>())
            BuildPlot<BuildingWall>();
        StartNight();
        // Four walkers a zone, with enough damage to break through walls that block them.
        var crowd = Level
            .spawn_zones.SelectMany(zone =>
                Enumerable.Range(0, 4).Select(_ => SpawnEnemy(zone.Position, hp: 1e9f, damage: 200))
            )
            .ToList();
        RunUntil(
            () =>
            {
                foreach (
                    var arrived in crowd.FindAll(walker => walker.Position.DistanceTo(Level.mainBuilding.Position) < 14)
                )
                {
                    // Those who arrive are killed so that they do not bring down the keep before
                    // the rest get there. FindAll returns a new list, so removing from the crowd
                    // inside the loop is allowed.
                    arrived.GetHealth().AutoKill(Hero);
                    crowd.Remove(arrived);
                }
                return crowd.Count == 0;
            },
            90
        );
    }

    [Theory]
    [InlineData(4, BUILDING_TYPE.WALL, 43)]
    [InlineData(7, BUILDING_TYPE.RESEARCH_CENTER, 73)]
    public void ALessonsPlotIsOnItsMapAndCanBeWalkedTo(int chapter, BUILDING_TYPE kind, int counterAfter)
    {
        StartBattle(StageIds.OfChapter(chapter));
        PlayerDataPrefabs.NumberTutBattle = AfterThirdChapter;
        // The wave is restarted because the counter was changed after the battle had begun.
        Level.RetryWave();
        new Bot(this).PlayUntil(() => PlayerDataPrefabs.NumberTutBattle == counterAfter);

        // Single also fails if the lesson led to more than one building.
        Assert.Equal(kind, Level.listBuilding.Single(plot => plot.current_buildding_level > 0).buildingType);
    }

    [Fact]
    public void TheCameraFindsTheCaptiveWhoSpeaks()
    {
        StartBattle(StageIds.OfChapter(13));
        PlayerDataPrefabs.NumberTutBattle = AfterThirdChapter;
        Level.RetryWave();
        RunUntil(() => Battle.npcTutorialPanel.Node.IsActive);

        var captive = Level.Node.Find("Decor/Gate_spider/cobe_thodan")!;
        Assert.InRange(CameraMap.instance.Position.DistanceTo(captive.Position), 0, 1);
    }

    [Theory]
    [InlineData(2, 13, 22)]
    [InlineData(3, 22, 32)]
    public void TheBuildingsPresentedAreTheOnesNewlyOnOffer(int chapter, int counterBefore, int counterAfter)
    {
        StartBattle();
        var before = Offers(counterBefore);
        // The offers after the chapter less those before it are what the popup should present.
        var gained = Offers(counterAfter).Except(before);
        var popup = UIUtils.SharedInstance.GetPopup<NewBuildingInfoPopup>(show: true);
        popup.SetData(chapter, null);

        var shown = popup
            .listNewBuilding.Where(entry => entry.IsActive)
            .SelectMany(entry => entry.GetAllInChildren<Image>());
        // Both sides are sorted, as order does not matter, and images that are not icons are left
        // out.
        Assert.Equal(
            gained.Select(id => $"Icon/icon_skill_{id}").Order(),
            shown.Select(image => image.Sprite?.Id ?? "").Where(id => id.StartsWith("Icon/")).Order()
        );

        // Sets the counter and reads the offers into a list at once, since they depend on its
        // value at that moment. The counter stays at the last value passed, which the popup then
        // finds.
        List<int> Offers(int counter)
        {
            PlayerDataPrefabs.NumberTutBattle = counter;
            return
            [
                .. Level
                    .listBuilding.OfType<EquippedBuilding>()
                    .SelectMany(plot => plot.Offers)
                    .Select(offer => offer.id),
            ];
        }
    }
}
