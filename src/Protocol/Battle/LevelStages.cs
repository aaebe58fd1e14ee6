namespace kwb;

/// <summary>The server's answer with the table "leveldata_townmod", whose file begins at <see cref="LevelStages"/>.</summary>
public class LevelStagesResponse : SnakeEnvelope<LevelStagesConfig>;

/// <summary>The content of the wave file.</summary>
public class LevelStagesConfig
{
    [JsonProperty("config")]
    public required LevelStages data;
}

/// <summary>The waves of every main stage.</summary>
public class LevelStages
{
    [JsonProperty("stages")]
    public required List<LevelDataStage> listStages;
}

/// <summary>One day-and-night stage: its map, its start and its waves.</summary>
public class LevelDataStage
{
    /// <summary>1000000 is chapter 1, 1000004 chapter 5.</summary>
    [JsonProperty("stage_id")]
    public int stageID;

    /// <summary>The wood that a fresh battle starts with.</summary>
    [JsonProperty("stage_start_exp")]
    public int starExp;

    /// <summary>The name of the stage's map.</summary>
    public required string name;

    /// <summary>On the ladder of the daily challenge: the main stage in whose country the map lies, and whose picture it has.</summary>
    [JsonProperty("picture_stage")]
    public int pictureStage;

    [JsonProperty("stage_statsmultiplier")]
    public float stageStatsmultiplier;

    [JsonProperty("stage_atkmultiplier")]
    public float stageAtkMultiplier;
    public int mainbase_hp;
    public int mainbase_damage;
    public float zoom_camera;

    [JsonProperty("data_spawn")]
    public required List<WaveSpawn> listDataSpawn;

    /// <summary>For each wave, the chance in percent of a wood chest.</summary>
    [JsonProperty("rate_spawn_silver")]
    public List<float>? rateSpawnSilver;

    /// <summary>The places where a wood chest may appear.</summary>
    [JsonProperty("pos_spawn_silver")]
    public List<TempVec2>? posSpawnSilver;

    /// <summary>With <see cref="mcDef"/> and <see cref="mcAtk"/>, the hero's base stats on this stage.</summary>
    [JsonProperty("mc_hp")]
    public int mcHp = 300;

    [JsonProperty("mc_def")]
    public int mcDef;

    [JsonProperty("mc_atk")]
    public int mcAtk = 10;
}

/// <summary>
/// One stream of enemies within a wave. To bring in a new kind, give it some of the spawns of a row beside it: the night
/// is then as hard as before. Both rows have the hp, dmg and drop of the old one, which keeps its exp_drop and hard_wave.
/// </summary>
public class WaveSpawn
{
    /// <summary>Counted from 1.</summary>
    public int wave;

    [JsonProperty("spawn_zone")]
    public int spawnZone;

    /// <summary>A row names one kind; the others stay at -1, which is none.</summary>
    [JsonProperty("mob")]
    public int mobID = -1;

    [JsonProperty("elite")]
    public int eliteID = -1;

    [JsonProperty("boss")]
    public int bossID = -1;

    [JsonProperty("dmg")]
    public float damage;

    /// <summary>Like the damage, before the chapter's multiplier in stage.json.</summary>
    public float hp;

    /// <summary>Seconds from nightfall to the first spawn.</summary>
    [JsonProperty("delay_spawn_time")]
    public float delaySpawnTime;

    [JsonProperty("total_spawn")]
    public int totalSpawn;

    /// <summary>Enemies per spawn tick.</summary>
    [JsonProperty("limit_per_spawn")]
    public int limitSpawn;

    /// <summary>Seconds between spawn ticks. If they are many, each tick sends a pack of its own, with a sign before it.</summary>
    [JsonProperty("interval_time")]
    public float intervalTime;

    /// <summary>The wood that the row adds to what the wave pays, without its fraction. A row may leave it out.</summary>
    [JsonProperty("exp_drop")]
    public float expDrop;

    /// <summary>On the first row of the night's biggest rush, which is announced as it sets out. The wave pays gems too.</summary>
    public bool hard_wave;

    /// <summary>On any one row: in this wave's night three power-ups lie out, and the hero gets the one that he runs to.</summary>
    public bool powerups;
    public List<DropReward>? drop;

    /// <summary>Set in battle, on the battle's own copy, once the row is spent.</summary>
    public bool isSpawned;
}

/// <summary>Something that a row's enemies may drop.</summary>
public class DropReward
{
    [JsonProperty("id")]
    public int item_id;
    public string? item_name;
    public int value;
    public float rate;
}

/// <summary>A point on the map, as tables write it.</summary>
public class TempVec2
{
    public float x;
    public float y;
}
