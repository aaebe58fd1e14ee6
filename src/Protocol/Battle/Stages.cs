/*
 * Maps the stage file onto plain objects that Json.NET fills: StageDataResponse wraps
 * GameDataConfig, whose config holds the list of Stage rows, each with optional DataSpawn rows.
 * GameConfigsData carries the same GameDataConfig, so a change of its shape affects both answers.
 * A key that the file leaves out keeps its field's default.
 */
namespace kwb;

/// <summary>The file "stage".</summary>
public class StageDataResponse : SnakeEnvelope<GameDataConfig>;

/// <summary>The content of the stage file.</summary>
public class GameDataConfig
{
    public required string name;
    public required Stages config;
}

/// <summary>The main stages, in chapter order.</summary>
public class Stages
{
    [JsonProperty("stages")]
    public required List<Stage> listStages;
}

/// <summary>A stage as the lobby offers it: its name, difficulty and rewards.</summary>
public class Stage
{
    /// <summary>
    /// StageIds turns this into a chapter: 1000002 gives 1000002 - 1000000 + 1 = 3.
    /// </summary>
    [JsonProperty("stage_id")]
    public int stageID;
    public string? name;

    [JsonProperty("stage_layout")]
    public MapType stageType;

    [JsonProperty("map_tile")]
    public int mapTile;

    [JsonProperty("time_limit")]
    public float timeLimit;

    [JsonProperty("stage_background")]
    public string? stageBackground;

    [JsonProperty("stage_description")]
    public string? stageDescription;

    /// <summary>
    /// A WaveSpawn row states hp and damage before the chapter's multiplier from this file.
    /// </summary>
    [JsonProperty("stage_statsmultiplier")]
    public float stageStatsmultiplier;

    [JsonProperty("stage_atkmultiplier")]
    public float stageAtkMultiplier;

    [JsonProperty("stage_droprate_mobs")]
    public float stageDroprateMobs;

    [JsonProperty("stage_droprate_boss")]
    public float stageDroprateBoss;

    [JsonProperty("boss_drop_design")]
    public int dropDesign;

    [JsonProperty("boss_drop_design_bonus")]
    public float dropDesignBonus;

    [JsonProperty("boss_drop_equipment_1")]
    public float dropEquipment1;

    [JsonProperty("boss_drop_equipment_2")]
    public float dropEquipment2;

    [JsonProperty("reward1_itemid")]
    public int reward1Itemid;

    [JsonProperty("reward1_quantity")]
    public int reward1Quantity;

    [JsonProperty("reward2_itemid")]
    public int reward2Itemid;

    [JsonProperty("reward2_quantity")]
    public int reward2Quantity;

    [JsonProperty("reward3_itemid")]
    public int reward3Itemid;

    [JsonProperty("reward3_quantity")]
    public int reward3Quantity;

    /// <summary>
    /// Null, not empty, when the stage has no such key, so test before looping.
    /// </summary>
    [JsonProperty("data_spawn")]
    public List<DataSpawn>? listDataSpawn;
    /// <summary>
    /// Read from the key "reward1_value", apart from "reward1_quantity" above.
    /// </summary>
    public int reward1_value;
    public int reward2_value;
    public int reward3_value;
}

/// <summary>One line of the timed spawner.</summary>
public class DataSpawn
{
    public int idStage;

    [JsonProperty("time_start")]
    public float timeStart;
    public float hp;
    public float damage;

    [JsonProperty("special_spawn")]
    public bool specialSpawn;

    /// <summary>
    /// A flag, not an end time to match timeStart.
    /// </summary>
    [JsonProperty("time_stop")]
    public bool timeStop;

    [JsonProperty("comming_warning")]
    public bool commingWarning;

    [JsonProperty("camera_zoom")]
    public float cameraZoom;
    /// <summary>
    /// No initializer here: a row without the key gives 0, whereas WaveSpawn starts its kinds at -1
    /// for none.
    /// </summary>
    public int mob;
    public int elite;
    public int boss;

    [JsonProperty("mob_density")]
    public int mobDensity;

    [JsonProperty("spawn_radius")]
    public float spawnRadius;

    [JsonProperty("despawn_radius")]
    public float despawnRadius;

    [JsonProperty("interval")]
    public float intervalTime;

    /// <summary>
    /// The key must match the file's spelling, or the field stays 0.
    /// </summary>
    [JsonProperty("fomation")]
    public int fomationID;
    public int min_formation;
    public int max_formation;

    [JsonProperty("limit_dessity")]
    public int limitDensity;

    [JsonProperty("total_spawn")]
    public int totalSpawn;
    public int wave;

    [JsonProperty("spawn_zone")]
    public int spawnZone;

    /// <summary>
    /// Whole numbers only, unlike the float in WaveSpawn.
    /// </summary>
    [JsonProperty("delay_spawn_time")]
    public int delaySpawnTime;
    public float timer;
    public int count_formation;
}

/// <summary>The shape of a stage's map, which decides how the camera follows.</summary>
public enum MapType
{
    /// <summary>
    /// Also what a stage or camera row without the key gets. CameraData uses the same values, so
    /// renumbering changes how numeric entries in both are read.
    /// </summary>
    open = 0,
    vertical = 1,
    square = 2,
}
