namespace kwb.UI;

/// <summary>What no control or sign may hide: by day the pads with their prices and free wood, by night the main base.</summary>
public static class TownSights
{
    /// <summary>Real seconds for which a list of them holds.</summary>
    private const float Freshness = 0.2f;

    /// <summary>World units round a pad's middle, and round the main base.</summary>
    private static readonly Vector2 PadSize = new(4, 2.4f),
        BaseSize = new(9, 8);

    private static readonly List<Rect> Sights = [];
    private static float staleAt;

    /// <param name="bounds">In screen space.</param>
    public static bool LieUnder(Rect bounds) =>
        Camera.Main is { } camera && LieUnder(camera.ScreenToWorld(bounds.Min), camera.ScreenToWorld(bounds.Max));

    public static bool LieUnder(Vector2 min, Vector2 max)
    {
        if (Clock.RealTime >= staleAt)
            Survey();
        var area = Rect.Between(min, max);
        foreach (var sight in Sights)
        {
            if (sight.Overlaps(area))
                return true;
        }
        return false;
    }

    private static void Survey()
    {
        staleAt = Clock.RealTime + Freshness;
        Sights.Clear();
        if (LevelManager.Current is not { mainBuilding: { } keep } level)
            return;
        if (level.nightMode)
        {
            Sights.Add(Rect.Around(keep.Position + new Vector2(0, 2), BaseSize));
            return;
        }
        foreach (var building in level.listBuilding.Prepend(keep))
        {
            if (building.Node.IsActive && building.CheckUpgrade())
                Sights.Add(Rect.Around(building.upgradeZone.Position, PadSize));
        }
        if (keep.tradingGroup.traderZone.Node is { IsActive: true } stall)
            Sights.Add(Rect.Around(stall.Position, PadSize));
        if (level.OpenWoodChest is { } chest)
            Sights.Add(Rect.Around(chest.Position, PadSize));
        // What the window's edge cuts off cannot be read anyway, and would leave the buttons there looking locked.
        Sights.RemoveAll(sight => Camera.Main?.Sees(sight.Center) == false);
    }
}
