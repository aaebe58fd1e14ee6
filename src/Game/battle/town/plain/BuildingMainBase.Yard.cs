namespace kwb;

// What stands in front of the keep: the chests won so far, and the gold mine's workers.
public sealed partial class BuildingMainBase
{
    public const string WorkerPool = "PF_Crew_Worker";
    private const int WorkersPerShift = 2;
    private const float WorkerSpacing = 1.5f;

    public List<SpriteRenderer> silverChest = [],
        goldChest = [];

    /// <summary>The chests lying on the map.</summary>
    [Transient]
    public readonly List<ChestDropPickup> chestDropPickupsAvaliable = [];

    /// <summary>The chests picked up since the day began.</summary>
    [Transient]
    public readonly List<ChestDropPickup> chestDropPickupsPickedd = [];

    [Transient]
    public readonly List<Node> listWorker = [];

    // The chests that were already counted when the day began.
    private int last_silver_chest,
        last_gold_chest;

    public void UpdateChestByKilled() =>
        ShowChests(MapInitializer.instance.eliteKilled, MapInitializer.instance.bossKilled);

    public void UpdateChestByPicked() =>
        ShowChests(last_silver_chest + Picked(ChestDropType.Silver), last_gold_chest + Picked(ChestDropType.Gold));

    /// <summary>Brings in the chests that the hero left lying.</summary>
    public void UpdadteChestOnDailyMode()
    {
        ClearChests(chest => chest.ForcePickup(Node));
        (last_silver_chest, last_gold_chest) = (
            MapInitializer.instance.eliteKilled,
            MapInitializer.instance.bossKilled
        );
        UpdateChestByKilled();
    }

    /// <summary>In the gold mine, hires two more workers.</summary>
    public void LoadModeMysteryMine()
    {
        if (GameDataManager.Instance.playMode != PlayMode.GoldMine)
            return;
        var count = listWorker.Count + WorkersPerShift;
        while (listWorker.Count < count)
        {
            var spot = WorkerSpot(listWorker.Count, count, below: 3);
            var worker = ObjectPooler.SharedInstance.Spawn(WorkerPool, spot)!;
            worker.Require<CrewWorkerController>().MoveWorker(spot, StatusWorker.Idle);
            listWorker.Add(worker);
        }
    }

    public void WorkerComeBack()
    {
        for (var i = 0; i < listWorker.Count; i++)
            listWorker[i]
                .Require<CrewWorkerController>()
                .MoveWorker(WorkerSpot(i, listWorker.Count, below: 5), StatusWorker.Idle);
    }

    private Vector2 WorkerSpot(int index, int count, float below) =>
        Position + new Vector2((index - count / 2) * WorkerSpacing, -below);

    private int Picked(ChestDropType type) => chestDropPickupsPickedd.Count(chest => chest.chestType == type);

    private void ClearChests(Action<ChestDropPickup> remove)
    {
        // A copy, because a chest takes itself off the list.
        foreach (var chest in chestDropPickupsAvaliable.ToArray())
            remove(chest);
        chestDropPickupsAvaliable.Clear();
        chestDropPickupsPickedd.Clear();
    }

    private void ShowChests(int silver, int gold)
    {
        ShowFirst(silverChest, silver);
        ShowFirst(goldChest, gold);
    }

    private static void ShowFirst(List<SpriteRenderer> row, int count)
    {
        for (var i = 0; i < row.Count; i++)
            row[i].Node.SetActive(i < count);
    }

    // Nothing in the game calls what follows.

    public void ResetOnRetry() => ClearChests(chest => chest.Node.Hide());
}
