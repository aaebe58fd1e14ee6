namespace KWB.Building;

// The chest that, on some days, offers the price of an upgrade for a video.
public sealed partial class LevelManager
{
    /// <summary>A chest is owed for the next day, after a defeat.</summary>
    public bool loseAutoSpawnRvSilver;

    private Node? rv_silver;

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
        rv_silver ??= ObjectPooler.SharedInstance.GetPooledObject(RVSilver.PoolTag);
        if (rv_silver is null)
            return;
        rv_silver.Require<RVSilver>().SetValueRewardWood(wood);
        rv_silver.Position = place;
        rv_silver.Show();
    }

    /// <summary>The dearest open upgrade of a tower or dojo, else the main base's.</summary>
    private int WoodChestValue() =>
        listBuilding
            .Where(building =>
                building is BuildingTower or BuildingDojo && building.Node.IsActive && building.CheckUpgrade()
            )
            .Select(building => building.GetCurrentPrice())
            .DefaultIfEmpty(mainBuilding.CheckUpgrade() ? mainBuilding.GetCurrentPrice() : 0)
            .Max();

    private Vector2? NextWoodChestPlace()
    {
        var places = (levelData.posSpawnSilver ?? []).ConvertAll(place => new Vector2(place.x, place.y));
        saveIndexPosW = Enumerable
            .Range(0, places.Count)
            .Where(index => index != saveIndexPosW)
            .OrderBy(index => places[index].SquaredDistanceTo(Hero.Position))
            .FirstOrDefault(-1);
        return saveIndexPosW < 0 ? null : places[saveIndexPosW];
    }
}
