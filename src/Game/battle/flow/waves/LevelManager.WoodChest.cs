namespace KWB.Building;

// The chest that, on some days, offers the price of an upgrade for a video.
public sealed partial class LevelManager
{
    /// <summary>
    /// From the middle of a plot, or of the keep with the trader beside it: where the chest would hide the building or its
    /// price, or lie behind them.
    /// </summary>
    private static readonly Rect PlotRoom = Rect.Between(new(-5.5f, -9.5f), new(5.5f, 8)),
        KeepRoom = Rect.Between(new(-9, -11.5f), new(13, 10));

    /// <summary>From where a dojo's crew stands: where chest and fighters would hide each other.</summary>
    private static readonly Rect CrewRoom = Rect.Between(new(-5.2f, -6), new(5.2f, 7.7f));

    /// <summary>From the middle of the keep: what a hero before its door sees in the narrowest window, clear of its controls.</summary>
    private static readonly Rect DoorView = Rect.Between(new(-15, -34), new(15, 14));

    /// <summary>
    /// Nearer than this the hero would be offered the wood before he has seen it. It is kept from where he stands now, and
    /// from where he stands whenever the morning loads again.
    /// </summary>
    private const float HeroRoom = 4;

    /// <summary>A chest is owed for the next day, after a defeat.</summary>
    public bool loseAutoSpawnRvSilver;

    private RVSilver? rv_silver;

    /// <summary>The chest, while it waits for the hero.</summary>
    public Node? OpenWoodChest => rv_silver is { Node.IsActive: true } chest ? chest.Node : null;

    /// <summary>The place used last, which the next chest avoids.</summary>
    private int saveIndexPosW = -1;

    public void SpawnRewardVideoWood()
    {
        var draw = Chance.Range(0f, 100f);
        if (levelData.rateSpawnSilver is not { } chances)
            return;
        var isDue = loseAutoSpawnRvSilver || (currentWave <= chances.Count && chances[currentWave - 1] >= draw);
        loseAutoSpawnRvSilver = false;
        if (!isDue || WoodChestValue() is not (> 0 and var wood) || NextWoodChestPlace() is not { } place)
            return;
        PlaceWoodChest(wood, place);
    }

    private struct WoodChest
    {
        /// <summary>0 for none.</summary>
        public int wood;
        public float x,
            y;
        public int lastPlace;

        /// <summary>In the logs that a chest has scattered.</summary>
        public int scattered;
    }

    [RunShare("wood_chest")]
    private static RunShare ShareWoodChest() =>
        RunShare.Of<WoodChest?>(() => Current.DescribeWoodChest(), chest => Current.Restore(chest));

    private WoodChest DescribeWoodChest()
    {
        var logs = ObjectPooler.SharedInstance.GetAllPooledObjects(PickupTags.Wood) ?? [];
        return new()
        {
            wood = rv_silver is { Node.IsActive: true } ? rv_silver.silverReward : 0,
            x = rv_silver?.Position.X ?? 0,
            y = rv_silver?.Position.Y ?? 0,
            lastPlace = saveIndexPosW,
            scattered = logs.Select(log => log.Require<WoodPickup>()).Where(log => log.IsLying).Sum(log => log.amount),
        };
    }

    private void Restore(WoodChest? saved)
    {
        if (saved is not { } chest)
            return;
        saveIndexPosW = chest.lastPlace;
        if (chest.wood > 0)
            // Earlier versions also left one where he starts.
            PlaceWoodChest(chest.wood, NearestClearing(new(chest.x, chest.y)));
        if (chest.scattered > 0)
            Hero.playerWood.GainWood(chest.scattered);
    }

    private void PlaceWoodChest(int wood, Vector2 place)
    {
        rv_silver ??= ObjectPooler.SharedInstance.GetPooledObject(RVSilver.PoolTag)?.Require<RVSilver>();
        if (rv_silver is null)
            return;
        rv_silver.SetValueRewardWood(wood);
        rv_silver.Position = place;
        rv_silver.Node.Show();
    }

    /// <summary>The dearest level of a tower or dojo that is on sale for wood, else the main base's.</summary>
    private int WoodChestValue() =>
        listBuilding
            .Where(building =>
                building
                    is (BuildingTower or BuildingDojo)
                        and { Node.IsActive: true, IsRVBulding: false, HasNextLevel: true }
            )
            .Select(building => building.FullPrice)
            .DefaultIfEmpty(mainBuilding.CheckUpgrade() ? mainBuilding.FullPrice : 0)
            .Max();

    private Vector2? NextWoodChestPlace()
    {
        var places = (levelData.posSpawnSilver ?? []).ConvertAll(place => new Vector2(place.x, place.y));
        saveIndexPosW = Enumerable
            .Range(0, places.Count)
            .Where(index => index != saveIndexPosW)
            .OrderBy(index => places[index].SquaredDistanceTo(Hero.Position))
            .FirstOrDefault(-1);
        return saveIndexPosW < 0 ? null : NearestClearing(places[saveIndexPosW]);
    }

    /// <summary>The places are the chapter's, but a trial has the chapter's waves on another map.</summary>
    private Vector2 NearestClearing(Vector2 place)
    {
        const int Directions = 12,
            Farthest = 20;
        return Enumerable
            .Range(0, Farthest * Directions)
            .Select(step => place + Maths.Direction(step % Directions * 360f / Directions) * (step / Directions))
            .FirstOrDefault(IsClear, place);
    }

    private bool IsClear(Vector2 spot) =>
        DoorView.Contains(spot - mainBuilding.Position)
        && !KeepRoom.Contains(spot - mainBuilding.Position)
        && !listBuilding.Exists(building =>
            PlotRoom.Contains(spot - building.Position)
            || (building is BuildingDojo dojo && CrewRoom.Contains(spot - dojo.crewSpawnPosition.Position))
        )
        && spot.DistanceTo(Hero.Position) > HeroRoom
        && spot.DistanceTo(startBioPosition.Position) > HeroRoom
        && Clearing.Has(spot);
}
