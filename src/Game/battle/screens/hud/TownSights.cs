namespace kwb.UI;

/// <summary>
/// What no control or sign may hide: the hero, the main base, and by day its people, the plots with their signs and prices,
/// the trader's stall and free wood.
/// </summary>
public static class TownSights
{
    /// <summary>Real seconds for which a list of them holds.</summary>
    private const float Freshness = 0.2f;

    /// <summary>World units round a pad's middle, and round the main base.</summary>
    private static readonly Vector2 PadSize = new(4.4f, 2.8f),
        BaseSize = new(9, 8);

    /// <summary>World units from the main base to the middle of its yard, where a cow and a villager stand.</summary>
    private static readonly Vector2 YardPlace = new(-5.7f, -3),
        YardSize = new(5, 3);

    /// <summary>World units from an empty plot's middle to the top of its sign.</summary>
    private const float SignHeight = 3;

    /// <summary>World units from the hero's feet to his middle, and round that.</summary>
    private static readonly Vector2 HeroMiddle = new(0, 1.5f),
        HeroSize = new(3, 4);

    /// <summary>World units round the words that stand at a building in place of its pad.</summary>
    private static readonly Vector2 WordsSize = new(5, 4);

    /// <summary>World units from what a lesson's arrow points at to the middle of its way up and down, and round that.</summary>
    private static readonly Vector2 ArrowMiddle = new(0, 4),
        ArrowSize = new(2.4f, 4);

    private static readonly List<Rect> Sights = [];

    /// <summary>Those words, and the arrow. Only signs step aside for them: there would be too little room for the controls.</summary>
    private static readonly List<Rect> Hints = [];
    private static float staleAt;

    /// <param name="bounds">In screen space.</param>
    public static bool LieUnder(Rect bounds) =>
        Camera.Main is { } camera && LieUnder(camera.ScreenToWorld(bounds.Min), camera.ScreenToWorld(bounds.Max));

    public static bool LieUnder(Vector2 min, Vector2 max)
    {
        var area = Rect.Between(min, max);
        foreach (var sight in Now())
        {
            if (sight.Overlaps(area) && Camera.Main?.Sees(sight.Center) == true)
                return true;
        }
        return false;
    }

    /// <summary>Where they lie now, in screen space.</summary>
    public static List<Rect> OnScreen() => SeenFrom(Camera.Main?.Position ?? default);

    /// <summary>Where they lie in screen space once the camera is at a place.</summary>
    public static List<Rect> SeenFrom(Vector2 place)
    {
        Survey();
        List<Rect> found = [];
        if (Camera.Main is { } camera)
            AddTo(found, Now(), camera, place, margin: 0);
        return found;
    }

    /// <summary>Adds them, each with a margin of some world units, to a list that is filled again in every frame.</summary>
    public static void AddTo(List<Rect> found, Camera camera, float margin)
    {
        AddTo(found, Now(), camera, camera.Position, margin);
        AddTo(found, Hints, camera, camera.Position, margin);
    }

    private static void AddTo(List<Rect> found, List<Rect> sights, Camera camera, Vector2 place, float margin)
    {
        var way = camera.Position - place;
        foreach (var sight in sights)
        {
            // What the window's edge cuts off cannot be read anyway, and would leave the buttons there looking locked.
            if (!camera.Sees(sight.Center + way))
                continue;
            var area = sight.Grown(margin);
            found.Add(Rect.Between(camera.WorldToScreen(area.Min + way), camera.WorldToScreen(area.Max + way)));
        }
    }

    /// <summary>There is wood for another level of something. A plot that costs a video can always be paid, and takes none.</summary>
    public static bool IsWoodLeft =>
        PadsIn(LevelManager.Current).Any(building => building is { IsRVBulding: false, CanPayNextLevel: true });

    /// <summary>What the ground offers on which the hero stands.</summary>
    public static IOffersAgain? OfferUnderHero =>
        OffersIn(LevelManager.Current)
            .FirstOrDefault(offer => offer.Require<Collider>().Overlaps(Battlefield.Hero.playerCollider.colliderBox2D))
            ?.Get<IOffersAgain>();

    private static IEnumerable<BuildingBase> PadsIn(LevelManager level) =>
        level
            .listBuilding.Prepend(level.mainBuilding)
            .Where(building => building.Node.IsActive && building.CheckUpgrade());

    /// <summary>By day: the pads, the trader's stall and the pile of wood. Nothing before the map is placed.</summary>
    private static IEnumerable<Node> OffersIn(LevelManager? level)
    {
        if (level is null)
            yield break;
        foreach (var building in PadsIn(level))
            yield return building.upgradeZone.Node;
        if (level.mainBuilding.tradingGroup.traderZone.Node is { IsActive: true } stall)
            yield return stall;
        if (level.OpenWoodChest is { } chest)
            yield return chest;
    }

    /// <summary>Empty plots with a sign in place of the price.</summary>
    private static IEnumerable<Node> ClosedPlotsIn(LevelManager level) =>
        level
            .listBuilding.Where(building => building is { current_buildding_level: 0, closedSign.Node.IsActive: true })
            .Select(building => building.upgradeZone.Node);

    /// <summary>The hero, who comes first, moves too fast for a list that is kept.</summary>
    private static List<Rect> Now()
    {
        if (Clock.RealTime >= staleAt)
            Survey();
        if (Sights.Count > 0)
            Sights[0] = HeroSight;
        return Sights;
    }

    private static Rect HeroSight => Rect.Around(Battlefield.Hero.Position + HeroMiddle, HeroSize);

    private static void Survey()
    {
        staleAt = Clock.RealTime + Freshness;
        Sights.Clear();
        Hints.Clear();
        if (LevelManager.Current is not { mainBuilding: { } keep } level)
            return;
        Sights.Add(HeroSight);
        Sights.Add(Rect.Around(keep.Position + new Vector2(0, 2), BaseSize));
        if (level.nightMode)
            return;
        Sights.Add(Rect.Around(keep.Position + YardPlace, YardSize));
        foreach (var offer in OffersIn(level).Concat(ClosedPlotsIn(level)))
        {
            var sight = Rect.Around(offer.Position, PadSize);
            Sights.Add(
                offer.Parent!.Get<BuildingBase>()
                    is { current_buildding_level: 0, buildingType: not BUILDING_TYPE.WALL } plot
                    ? sight.Union(Rect.Around(plot.Position + new Vector2(0, SignHeight), default))
                    : sight
            );
        }
        foreach (var building in level.listBuilding)
            if (building is { current_buildding_level: > 0, closedSign: { Node.IsActive: true } words })
                Hints.Add(Rect.Around(words.Position, WordsSize));
        if (level.arrowTut.IsActive)
            Hints.Add(Rect.Around(Battlefield.Hero.PosMove + ArrowMiddle, ArrowSize));
    }
}
