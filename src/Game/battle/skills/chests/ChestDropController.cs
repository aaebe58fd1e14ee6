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

    /// <summary>Those of the present wave that the hero has opened.</summary>
    public int SkillChestsOpened { get; private set; }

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
        if (Pools.Spawn(nameof(SkillChest), position)?.Get<SkillChest>() is { } chest)
            chest.wave = LevelManager.Current.currentWave;
    }

    public void CountOpened(SkillChest chest)
    {
        if (chest.wave == LevelManager.Current.currentWave)
            SkillChestsOpened++;
    }

    public void BeginDay(bool isWaveNew)
    {
        skillChestsTonight = 0;
        if (isWaveNew)
            skillChestsLeft = SkillChestsOpened = 0;
    }

    /// <summary>Chests that still lay there were not saved, and come again.</summary>
    public void Restore(int skillChestsOpened) => skillChestsLeft = SkillChestsOpened = skillChestsOpened;

    protected override void OnFirstFrame()
    {
        Pools.AddObject(nameof(silverChestDropPrefab), silverChestDropPrefab.Node, PoolSize);
        Pools.AddObject(nameof(goldChestDropPrefab), goldChestDropPrefab.Node, PoolSize);
        Pools.AddObject(nameof(platiumChestDropPrefab), platiumChestDropPrefab.Node, PoolSize);
    }

    private static ChestDropPickup Chest(ChestDropType type)
    {
        var chest = new ChestDropPickup { chestType = type };
        chest.glowEffect = PickupTemplates.Build(chest, $"Chest{type}", out _).AddChild(Fx.Glow(TownArt.Spark));
        return chest;
    }
}
