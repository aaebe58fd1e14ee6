namespace kwb;

/// <summary>A stretch of a timed stage in which one kind of enemy keeps coming. Times are in seconds.</summary>
public sealed class SpawnSession
{
    public string objectPoolTag = "";
    public int HP = 1,
        maximum,
        numPerSpawn;
    public float spawnCooldown,
        startTime,
        duration;
    public bool isElite;
    public float timer;
}
