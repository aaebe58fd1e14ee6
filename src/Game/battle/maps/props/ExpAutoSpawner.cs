namespace kwb;

/// <summary>Knows the pickups that lie on the map, so that a won wave can collect them.</summary>
public class ExpAutoSpawner : Component
{
    /// <summary>The farthest that a shard of an experience ring lies from its centre, in half units.</summary>
    private const int MIN_SPAWN_START_ROUND = -5;
    private const int MAX_SPAWN_START_ROUND = 5;

    public static readonly List<XPPickup> listExp = [];

    /// <summary>The gold, wood and gems that enemies have dropped.</summary>
    public static readonly List<Pickup> listResources = [];

    /// <summary>Grants every resource that still lies on the map.</summary>
    public static void CollectAll()
    {
        Pickup[] lying = [.. listResources];
        listResources.Clear();
        foreach (var pickup in lying)
            pickup.AddBonus();
    }

    /// <summary>Strews a ragged ring of the smallest experience shards.</summary>
    public static void StartRoundSpawnEXP_New(Vector2 position, int numberEXP)
    {
        // A battle that is being restored has had them.
        if (!LevelManager.Current.isAllowSaveBattleData)
            return;
        for (var i = 0; i < numberEXP; i++)
        {
            var offset =
                Maths.Direction(i * 360f / numberEXP)
                * Chance.Range(MIN_SPAWN_START_ROUND, MAX_SPAWN_START_ROUND + 1)
                * 0.5f;
            ObjectPooler
                .SharedInstance.Spawn(PickupTags.Experience, position + offset)
                ?.Require<XPPickup>()
                .setExp(XPPickup.XPType.XP_MINI);
        }
    }

    protected override void OnDestroy()
    {
        listExp.Clear();
        listResources.Clear();
    }
}
