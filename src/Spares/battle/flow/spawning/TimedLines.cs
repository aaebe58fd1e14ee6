/*
 * Cuts a stage's lines into sessions and runs one session at a time, counting each line's time
 * from the milestone that started it. LoadSpawners has to come before SpawnAtMilestone, which
 * starts a routine for each line of the chosen session. When its time comes, a line either spawns
 * a single elite or joins activeSpawners. GetCountMob and SpawnFormations then work on a line
 * handed to them, and both formations and elites take their places around the hero from DrawPlace.
 */
namespace kwb;

/// <summary>Spawns enemies by timed lines around the hero, in sessions that each end with a boss.</summary>
public sealed class TimedLines : Component
{
    private const int ANGLE_STEP = 3;
    private const int MAX_WAVE_PER_ZONE = 5;
    private const float RADIUS_ZONE_OFFET = 1;
    private const float AUTO_DESPAWN_FORMATION_MOB_TIME = 30;
    private const int ColumnFormation = 1240000;
    private const int WedgeFormation = 1240001;
    private const float ShortFormationLife = 6;
    private const int ZoneAngle = 45;
    private const int VerticalMapWidening = 18;

    /// <summary>Seconds by which the zoom and the warning come before their line.</summary>
    private const float LeadTime = 5;

    /// <summary>
    /// The angle in degrees at which each zone begins; zone 0 covers 90 up to 135. The index is
    /// also the column in the weight tables, so the two orders must match.
    /// </summary>
    private static readonly int[] angleZone = [90, 45, 0, 315, 270, 225, 180, 135];

    /// <summary>Tables of the eight zones' weights.</summary>
    private static readonly float[][] zoneRate =
    [
        [0.25f, 0.25f, 0.05f, 0.05f, 0.15f, 0.15f, 0.05f, 0.05f],
        [0.2f, 0.2f, 0.07f, 0.07f, 0.16f, 0.16f, 0.07f, 0.07f],
        [0.125f, 0.125f, 0.125f, 0.125f, 0.125f, 0.125f, 0.125f, 0.125f],
        [0.5f, 0, 0, 0, 0.5f, 0, 0, 0],
    ];

    [Transient]
    public List<DataSpawn> activeSpawners = [];

    private readonly List<List<DataSpawn>> spawnerSessions = [];
    /// <summary>
    /// The places still free in each zone, shared by all draws until SpawnFormations clears it.
    /// </summary>
    private readonly Dictionary<int, List<(int Ring, int Angle)>> zoneListPosition = [];
    /// <summary>
    /// Starts before the first session, because SpawnAtMilestone steps forward before it looks.
    /// </summary>
    private int currentSS = -1;
    private float lastBossSpawnStart;
    private int? densityOverride;

    private static HordeSpawner Spawner => MapInitializer.instance.hordeSpawner;
    private static MapType MapShape => SelectedMap.Stage.stageType;

    /// <summary>Lines after the last boss belong to no session.</summary>
    public void LoadSpawners(List<DataSpawn> spawnSessions)
    {
        List<DataSpawn> session = [];
        foreach (var line in spawnSessions)
        {
            // The boss line closes its session and is its last entry, which SpawnAtMilestone
            // relies on to read the session's end. Lines therefore have to come in order of time.
            session.Add(line);
            if (line.boss == -1)
                continue;
            spawnerSessions.Add(session);
            session = [];
        }
    }

    /// <summary>Starts the next session that reaches beyond a moment of the battle.</summary>
    public void SpawnAtMilestone(float milestone)
    {
        lastBossSpawnStart = milestone;
        activeSpawners.Clear();
        // With sessions ending at 300 and 600, milestone 300 skips the first and starts the
        // second. The index only moves forward, so no session starts twice; past the last one,
        // nothing starts.
        do currentSS++;
        while (currentSS < spawnerSessions.Count && spawnerSessions[currentSS][^1].timeStart <= milestone);

        foreach (var line in spawnerSessions.ElementAtOrDefault(currentSS) ?? [])
        {
            Run(StartLine(line));
            // Zero means no zoom. The comparison is with the camera as it is now, not as it will
            // be when the line comes.
            if (line.cameraZoom != 0 && line.cameraZoom != Camera.Main?.HalfHeight)
                Run(ZoomFor(line));
            if (line.commingWarning && line.timeStart > milestone)
                Run(WarnOf(line));
        }
    }

    public void SetLimitDensity(int limit, bool isActive) => densityOverride = isActive ? limit : null;

    /// <summary>How many more of a line's mobs there is room for.</summary>
    public int GetCountMob(DataSpawn dataSpawn)
    {
        // An override replaces both limits. With 90 of 100 mobs in all and 25 of 40 of this kind,
        // there is room for min(10, 15) = 10.
        var roomForAll = (densityOverride ?? dataSpawn.limitDensity) - Spawner.CountAllActiveMob();
        var roomForKind = (densityOverride ?? dataSpawn.mobDensity) - Spawner.CountActiveObjects(dataSpawn.mob);
        return Math.Max(0, Math.Min(roomForAll, roomForKind));
    }

    /// <summary>Sends groups of a line's mob at the hero, one mob for each child of the formation's template.</summary>
    public void SpawnFormations(DataSpawn line)
    {
        // Each call starts with all places free, so its own groups do not share a place until a
        // zone runs out.
        zoneListPosition.Clear();
        var formation = Templates.Find($"{RESOURCE_STR.Enemys}Formation_{line.fomationID}");
        var life = line.fomationID is ColumnFormation or WedgeFormation
            ? ShortFormationLife
            : AUTO_DESPAWN_FORMATION_MOB_TIME;
        for (var left = DrawFormationCount(line); left > 0; left--)
        {
            var offset = DrawPlace(line);
            foreach (var place in formation?.Children ?? [])
            {
                var position = Battlefield.Hero.Position + offset + place.LocalPosition;
                if (Spawner.Spawn(line.mob, line.hp, line.damage, position) is { } unit)
                    unit.StartDelayMethod(life, () => unit.enemyHealth.AutoKill(null));
            }
        }
    }

    public void SpawnGoldPickup(int amount, Vector2 centre, CrateType type, int index, int value)
    {
        for (var i = 0; i < amount; i++)
            EnemyDrops.PlaceGold(centre + 2 * Chance.InCircle, type, index, value);
    }

    /// <summary>Leaves a coin, or nothing, by the odds of the mob-drop table.</summary>
    public void DropGold(Health health)
    {
        var crates = GameDataManager.rewardInGame.listMob_drop;
        // Types 1 to 3 are worth 10, 30 and 100; another type, or no pick at all, gives 0 and
        // leaves nothing.
        var value = (int?)Chance.Pick(crates, crate => crate.weight)?.crateType switch
        {
            1 => 10,
            2 => 30,
            3 => 100,
            _ => 0,
        };
        if (value > 0)
            EnemyDrops.PlaceGold(health.Position, CrateType.Coin, 0, value);
    }

    private static int DrawFormationCount(DataSpawn line) => Chance.Range(line.min_formation, line.max_formation + 1);

    private IEnumerator<Wait> StartLine(DataSpawn line)
    {
        // A line at 330 in a session started at milestone 300 waits 30 seconds.
        yield return Wait.Seconds(line.timeStart - lastBossSpawnStart);
        // A negative interval marks a line that spawns its elite once and never becomes an active
        // spawner.
        if (line.intervalTime < 0)
        {
            Spawner.Spawn(line.elite, line.hp, line.damage, Battlefield.Hero.Position + DrawPlace(line));
            yield break;
        }
        if (line.specialSpawn)
            line.count_formation = DrawFormationCount(line);
        line.timer = 0;
        activeSpawners.Add(line);
    }

    private IEnumerator<Wait> ZoomFor(DataSpawn line)
    {
        yield return Wait.Seconds(line.timeStart - LeadTime - lastBossSpawnStart);
        CameraMap.instance.ZoomToValue(line.cameraZoom, 3, null);
    }

    private IEnumerator<Wait> WarnOf(DataSpawn line)
    {
        yield return Wait.Seconds(line.timeStart - LeadTime - lastBossSpawnStart);
        AudioManager.Instance.PlaySound(SoundName.Warning_Sign);
        Spawner.screenFlash?.FlashEffect(16);
    }

    /// <summary>A place relative to the hero. No place of a zone is used twice until all have been.</summary>
    private Vector2 DrawPlace(DataSpawn line)
    {
        var weights = zoneRate[WeightTableOf(line)];
        var draw = Chance.Value * weights.Sum();
        // Takes the weights off the draw until it is used up. In table 0 a draw of 0.7 falls to
        // 0.45, 0.2, 0.15, 0.1 and then below zero, which gives zone 4. Should rounding leave a
        // rest after the last weight, the offset is zero, the hero's own position.
        var zone = Array.FindIndex(weights, weight => (draw -= weight) <= 0);
        if (zone < 0)
            return Vector2.Zero;
        // A zone not yet drawn and one used up both fail the pattern and get a full list.
        if (zoneListPosition.GetValueOrDefault(zone) is not [_, ..] free)
            free = zoneListPosition[zone] = [.. PlacesOf(zone)];
        var place = Chance.Pick(free);
        free.Remove(place);
        return Maths.Direction(place.Angle) * (line.spawnRadius + RADIUS_ZONE_OFFET * place.Ring);
    }

    /// <summary>
    /// The first match wins, so the map's shape overrides the line, and the two formation ids must
    /// stand before the general special case. Without a special spawn, a density of 20 gives table
    /// 0, 30 gives 1 and 60 gives 2.
    /// </summary>
    private static int WeightTableOf(DataSpawn line) =>
        (MapShape, line) switch
        {
            (MapType.square, _) => 2,
            (MapType.vertical, _) => 3,
            (_, { specialSpawn: true, fomationID: WedgeFormation }) => 1,
            (_, { specialSpawn: true, fomationID: ColumnFormation }) => 0,
            (_, { specialSpawn: true } or { mobDensity: > 50 }) => 2,
            (_, { mobDensity: > 20 }) => 1,
            _ => 0,
        };

    private static IEnumerable<(int, int)> PlacesOf(int zone)
    {
        // A zone normally has 15 angles of 5 rings, 75 places. On a vertical map, whose weights
        // allow only zones 0 and 4, it has 27 angles and 135 places; zone 0 then runs from 72 to
        // 150.
        var widening = MapShape == MapType.vertical ? VerticalMapWidening : 0;
        for (
            var angle = angleZone[zone] - widening;
            angle < angleZone[zone] + ZoneAngle + widening;
            angle += ANGLE_STEP
        )
        {
            for (var ring = 0; ring < MAX_WAVE_PER_ZONE; ring++)
                yield return (ring, angle);
        }
    }
}
