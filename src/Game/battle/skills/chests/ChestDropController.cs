namespace kwb;

/// <summary>
/// Keeps a pool for each kind of won chest, and puts them on the map. Whoever fights a wave again after a defeat keeps what
/// its skill chests gave him, so those that it has left already do not come again.
/// </summary>
public class ChestDropController : Component
{
    private const int PoolSize = 20;

    public ChestDropPickup silverChestDropPrefab = null!,
        goldChestDropPrefab = null!,
        platiumChestDropPrefab = null!;

    /// <summary>The most skill chests that one night of the present wave has left.</summary>
    private int skillChestsLeft;
    private int skillChestsTonight;

    /// <summary>Those whose rolls are yet to come or under way.</summary>
    private readonly Queue<LeftChest> unrolled = [];

    /// <summary>Those of the present wave that the hero has opened.</summary>
    public int SkillChestsOpened { get; private set; }

    /// <summary>A trial's nights are the chapter's, which are hard to win with a gun that no chest has raised.</summary>
    public static bool HasSkillChests => GameDataManager.Instance.playMode is PlayMode.Normal or PlayMode.Trials;

    public static ChestDropController Instance => Scene.Sole<ChestDropController>()!;

    private static ObjectPooler Pools => ObjectPooler.SharedInstance;

    public static Node Build() =>
        new Node("Chest Drops").With(
            new ChestDropController
            {
                silverChestDropPrefab = Chest(ChestDropType.Silver),
                goldChestDropPrefab = Chest(ChestDropType.Gold),
                platiumChestDropPrefab = Chest(ChestDropType.Platinum),
            }
        );

    public void AddSilverChest(Vector2 position) => Pools.Spawn(nameof(silverChestDropPrefab), position);

    public void AddGoldChest(Vector2 position) => Pools.Spawn(nameof(goldChestDropPrefab), position);

    public void AddSkillChest(Vector2 position)
    {
        if (++skillChestsTonight <= skillChestsLeft)
            return;
        skillChestsLeft = skillChestsTonight;
        PlaceSkillChest(position, LevelManager.Current.currentWave);
    }

    public void Open(SkillChest chest) => unrolled.Enqueue(LeftChest.Of(chest));

    /// <summary>The roll of the chest that was opened first has granted all that it shows.</summary>
    public void CountOpened()
    {
        if (unrolled.TryDequeue(out var chest) && chest.wave == LevelManager.Current.currentWave)
            SkillChestsOpened++;
    }

    public void BeginDay(bool isWaveNew)
    {
        skillChestsTonight = 0;
        if (isWaveNew)
            skillChestsLeft = SkillChestsOpened = 0;
    }

    /// <summary>Chests of the present wave that still lay there were not saved, and come again.</summary>
    public void Restore(int skillChestsOpened) => skillChestsLeft = SkillChestsOpened = skillChestsOpened;

    protected override void OnFirstFrame()
    {
        Pools.AddObject(nameof(silverChestDropPrefab), silverChestDropPrefab.Node, PoolSize);
        Pools.AddObject(nameof(goldChestDropPrefab), goldChestDropPrefab.Node, PoolSize);
        Pools.AddObject(nameof(platiumChestDropPrefab), platiumChestDropPrefab.Node, PoolSize);
    }

    /// <summary>A skill chest that lies on the map since an earlier night, which will not leave it again.</summary>
    private struct LeftChest
    {
        public int wave;
        public float x,
            y;

        public static LeftChest Of(SkillChest chest) =>
            new()
            {
                wave = chest.wave,
                x = chest.Position.X,
                y = chest.Position.Y,
            };
    }

    [RunShare("skill_chests")]
    private static RunShare ShareLeftChests() =>
        RunShare.Of<List<LeftChest>?>(
            () =>
                [
                    .. (Pools.GetAllPooledObjects(nameof(SkillChest)) ?? [])
                        .Select(copy => copy.Require<SkillChest>())
                        .Where(chest => chest.IsLying)
                        .Select(LeftChest.Of)
                        .Concat(Instance.unrolled)
                        .Where(chest => chest.wave <= LevelManager.Current.FinishedWave),
                ],
            chests => chests?.ForEach(chest => PlaceSkillChest(new Vector2(chest.x, chest.y), chest.wave))
        );

    private static void PlaceSkillChest(Vector2 position, int wave)
    {
        if (Pools.Spawn(nameof(SkillChest), position)?.Get<SkillChest>() is { } chest)
            chest.wave = wave;
    }

    private static ChestDropPickup Chest(ChestDropType type)
    {
        var chest = new ChestDropPickup { chestType = type };
        chest.glowEffect = PickupTemplates.Build(chest, $"Chest{type}", out _).AddChild(Fx.Glow(TownArt.Spark));
        return chest;
    }
}
