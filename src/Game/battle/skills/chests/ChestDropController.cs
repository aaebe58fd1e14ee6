namespace kwb;

/// <summary>Keeps a pool for each kind of won chest, and puts them on the map.</summary>
public class ChestDropController : Component
{
    private const int PoolSize = 20;

    public ChestDropPickup silverChestDropPrefab = null!,
        goldChestDropPrefab = null!,
        platiumChestDropPrefab = null!;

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
