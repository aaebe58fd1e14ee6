namespace kwb;

/// <summary>Knows what crates may hold in this play mode, and places them to suit the map's shape.</summary>
public sealed class CrateSpawner : SingletonMono<CrateSpawner>
{
    /// <summary>The height of one stretch of a vertical map.</summary>
    private const float Stretch = 13;

    /// <summary>Seconds of night between two chances of a crate.</summary>
    private const float ChanceEvery = 1.5f;
    private const int PlacesTried = 24;

    private static readonly int[] listCrateRewardDefault = [0, 1410000, 1410001, 1410002, 1410003, 1410004, 1410005];
    private static readonly int[] listCrateModeTrails = [0, 1410003, 1410004, 1410005];
    private static readonly Vector2[] SquareSpots =
    [
        new(15, 13),
        new(15, -2),
        new(15, -17),
        new(-15, 13),
        new(-15, -2),
        new(-15, -17),
    ];
    private static readonly Vector2[] VerticalSpots =
    [
        new(-6.5f, 10),
        new(-6.5f, 5),
        new(-6.5f, 1),
        new(-2, 1),
        new(2, 1),
        new(6.5f, 1),
        new(6.5f, 5),
        new(6.5f, 10),
    ];

    /// <summary>How far from the hero a crate appears on an open map.</summary>
    public float spawnRadius = 14;
    public int maxCrate = 15;

    /// <summary>The chance of a crate, in thousandths.</summary>
    public int numberPercent = 100;

    public List<CrateReward> listCrateReward => field ??= RewardsOf(GameDataManager.Instance.playMode);

    private static Vector2 HeroPosition => Battlefield.Hero.Position;
    private static MapType Shape => SelectedMap.Stage.stageType;

    public bool CheckSpawnCrate() =>
        GameController.instance is not { disableCrateSpawn: true } && Chance.Range(0, 1000) <= numberPercent;

    public int CountActiveObjects(string objectPoolTag) => Shown(objectPoolTag).Count();

    /// <summary>
    /// Leaves crates within the hero's reach now and then. What he has not fetched is gone with the night: by day a bomb or
    /// a mushroom would be wasted.
    /// </summary>
    public IEnumerator<Wait> SupplyNight()
    {
        using var clearing = new Undo(Clear);
        while (listCrateReward.Count > 0)
        {
            yield return Wait.Seconds(ChanceEvery);
            if (CheckSpawnCrate() && CountActiveObjects(Crate.PoolTag) < maxCrate)
                SpawnCrate();
        }
    }

    /// <summary>Null if it finds no clear ground.</summary>
    public Node? SpawnCrate()
    {
        for (var i = 0; i < PlacesTried; i++)
        {
            if (DrawPlace() is var place && Clearing.Has(place))
                return Show(place);
        }
        return null;
    }

    private Vector2 DrawPlace() =>
        Shape switch
        {
            MapType.square => Chance.Pick(SquareSpots),
            MapType.vertical => Chance.Pick(VerticalSpots)
                + new Vector2(
                    0,
                    HeroPosition.Y + Stretch * (Chance.Roll(0.5f) ? Chance.Range(1, 3) : -Chance.Range(2, 4))
                ),
            _ => HeroPosition + Chance.Direction * spawnRadius,
        };

    private static void Clear()
    {
        foreach (var left in Shown(Crate.PoolTag))
            left.FadeOut(left.Hide);
        foreach (var pickup in Scene.FindAll<Pickup>())
        {
            if (pickup is TonicPickup or BombPickup or ChiliPickup or MagnetPickup)
                pickup.Forfeit();
        }
    }

    private static List<CrateReward> RewardsOf(PlayMode mode)
    {
        var ids = mode switch
        {
            PlayMode.Normal or PlayMode.DailyChallenge => listCrateRewardDefault,
            PlayMode.Trials => listCrateModeTrails,
            _ => [],
        };
        return [.. ids.SelectMany(id => GameDataManager.rewardInGame.listCrateReward.Where(reward => reward.id == id))];
    }

    private static IEnumerable<Node> Shown(string tag) =>
        (ObjectPooler.SharedInstance.GetAllPooledObjects(tag) ?? []).Where(copy => copy.ActiveSelf);

    private static Node Show(Vector2? spot)
    {
        var crate = ObjectPooler.SharedInstance.GetPooledObject(Crate.PoolTag)!;
        crate.Position = spot ?? crate.Position;
        crate.Get<AIComponent>()?.damageToPlayer = 0;
        crate.Show();
        crate.GetInChildren<Animator>()?.Restart(Crate.ShowState);
        return crate;
    }

    // Nothing in the game calls what follows.

    /// <summary>A crate in the hero's sight. At the limit it replaces one that is off screen, if there is one.</summary>
    public void SpawnCrateSegment()
    {
        if (CountActiveObjects(Crate.PoolTag) >= maxCrate)
        {
            if (
                Shown(Crate.PoolTag).FirstOrDefault(crate => !Battlefield.Screen.Contains(crate.Position))
                is not { } unseen
            )
                return;
            unseen.Hide();
        }
        Vector2? spot = Shape switch
        {
            MapType.square => Chance.Pick(SquareSpots),
            MapType.vertical => null,
            _ => HeroPosition + new Vector2(Chance.Range(0, 6) - 2.5f, Chance.Range(0, 9) - 4.5f) * 3,
        };
        Show(spot);
    }

    public void HideOtherCrate(Node newCrate) =>
        Shown(Crate.PoolTag).FirstOrDefault(crate => crate != newCrate)?.Hide();
}
