namespace KWB.Building;

public sealed partial class LevelManager
{
    /// <summary>The most enemies that one row sends at once.</summary>
    public const int MAX_SLOT_PER_SPAWN = 7;

    /// <summary>Seconds added to every row's delay, for the dusk to begin.</summary>
    private const float SpawnLeadIn = 1.5f;
    private const float SpawnSoundGap = 0.25f;

    /// <summary>Seconds from the sign of a pack to its coming, and between two spawns that count as two packs.</summary>
    private const float SignTime = 4,
        PackGap = 6;
    public const int NoEnemy = -1;

    private readonly List<Routine> spawnRoutines = [];
    private readonly Dictionary<SoundName, float> spawnSoundTimes = [];

    private static HordeSpawner Spawner => MapInitializer.instance.hordeSpawner;

    public void StartSpawnEnemy(List<WaveSpawn> dataSpawns)
    {
        StopSpawning();
        foreach (var row in dataSpawns)
        {
            row.isSpawned = false;
            spawnRoutines.Add(Tonight.Run(SpawnEnemy(row)));
        }
    }

    /// <summary>The enemy that a row sends.</summary>
    public static int EnemyOf(WaveSpawn row) =>
        row.eliteID != NoEnemy ? row.eliteID
        : row.mobID != NoEnemy ? row.mobID
        : row.bossID;

    private static int Darkened(int count) => Maths.Ceiling(Game.percentDarkestNight * count);

    /// <summary>The middle of the zone, then a small ring about it.</summary>
    private static Vector2 SlotOffset(int slot) =>
        slot == 0 ? Vector2.Zero : 0.5f * Maths.Direction((360f / MAX_SLOT_PER_SPAWN - 1) * slot);

    /// <summary>A zone that the map lacks wraps round, so that any stage can be played on any map.</summary>
    public ShowIndicatorEnemy ZoneOf(WaveSpawn row) => spawn_zones[Math.Abs(row.spawnZone) % spawn_zones.Count];

    private void StopSpawning()
    {
        foreach (var routine in spawnRoutines)
            routine.Stop();
        spawnRoutines.Clear();
    }

    private void ClearField()
    {
        StopSpawning();
        AIController.SharedInstance.KillAll();
        currentWaveDataSpawn = [];
    }

    private IEnumerator<Wait> SpawnEnemy(WaveSpawn row)
    {
        var total = Darkened(row.totalSpawn);
        var batch = Math.Max(Darkened(row.limitSpawn), 1);
        var interval = row.intervalTime;
        if (batch > MAX_SLOT_PER_SPAWN)
        {
            // Smaller batches, sooner: the rate stays the same.
            interval *= (float)MAX_SLOT_PER_SPAWN / batch;
            batch = MAX_SLOT_PER_SPAWN;
        }

        var wait = row.delaySpawnTime + SpawnLeadIn;
        var zone = ZoneOf(row);
        var announced = -1;
        for (var sent = 0; sent < total; wait = interval)
        {
            // What a full field holds back has been announced.
            if (sent > announced && (sent == 0 || interval >= PackGap))
            {
                announced = sent;
                var notice = MathF.Min(SignTime, wait);
                yield return Wait.Seconds(wait - notice);
                var size = interval >= PackGap ? Math.Min(batch, total - sent) : total;
                if (EnemyOf(row) != NoEnemy)
                    Loop.Guard(() => zone.Announce(row, size, notice), "The sign of a pack");
                wait = notice;
            }
            yield return Wait.Seconds(wait);
            if (sent == 0 && EnemyOf(row) is var kind and not NoEnemy)
                Loop.Guard(() => Game.enemyInfoUI.AddEnemyToQueuShow(kind), "An enemy's introduction");
            var room = GameDataManager.MAX_MOB_IN_BATTLE - Spawner.CountAllActiveMob();
            var coming = Math.Min(Math.Min(batch, total - sent), room);
            for (var left = coming; left > 0; left--)
            {
                var slot = sent++ % MAX_SLOT_PER_SPAWN;
                // A row that broke off here would never have sent all, and the night would never end.
                Loop.Guard(() => SpawnOne(row, zone, slot), "A spawn");
            }
            if (coming > 0)
                Loop.Guard(() => zone.Receive(row, coming), "The sign of a pack");
        }
        row.isSpawned = true;
        MinorCheckEndWave();
    }

    private void SpawnOne(WaveSpawn row, ShowIndicatorEnemy zone, int slot)
    {
        PlaySpawnSound(row, zone.Position);
        var offset = SlotOffset(slot);
        var position = zone.GetRandomSpawnPosition(slot, row.mobID != NoEnemy, offset.X, offset.Y);
        if (EnemyOf(row) is var id and not NoEnemy)
            Spawner.Spawn(id, row.hp, row.damage, position);
    }

    private void PlaySpawnSound(WaveSpawn row, Vector2 place)
    {
        if (
            PlayIfDue(row.eliteID, SoundName.Elite_Enemy_Spawn, place)
            || PlayIfDue(row.mobID, SoundName.Enemy_Spawn, place)
        )
            return;
        if (!PlayIfDue(row.bossID, SoundName.Boss_Enemy_Spawn, place))
            return;
        Audio.SetLowPassFilter(false);
        PlayMusic(SoundName.Boss_BGM);
    }

    private bool PlayIfDue(int enemyId, SoundName sound, Vector2 place)
    {
        if (enemyId == NoEnemy || Clock.Time - spawnSoundTimes.GetValueOrDefault(sound, float.MinValue) < SpawnSoundGap)
            return false;
        spawnSoundTimes[sound] = Clock.Time;
        Audio.PlaySoundAt(sound, place, carries: true);
        return true;
    }
}
