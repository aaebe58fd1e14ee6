/*
 * Carries the player's trials between client and server as JSON. An answer nests its data: the
 * player's trials hold stages, each stage holds its difficulties, and each difficulty holds its
 * modifiers and rewards. A request names one trial by stage id and difficulty level, the same pair
 * of numbers under which the answer lists it. Fields without a JsonProperty travel under their C#
 * names, so renaming one changes the format.
 */
namespace kwb.Data;

/// <summary>The answer to /trials, /end_trials and /trials_reward.</summary>
public class TrialsDataResponse : CamelEnvelope<TrialsData>;

/// <summary>The player's trials, and what a claim granted.</summary>
public class TrialsData
{
    [JsonProperty("data_trials")]
    public required List<TrialsChapterData> trialsChapterDatas;
    public LoginData? user;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> claimRewards;
}

/// <summary>The trials of one stage.</summary>
public class TrialsChapterData
{
    [JsonProperty("stage_id")]
    public int stageId;

    [JsonProperty("chapter_name")]
    public string? chapterName;

    [JsonProperty("stages_data")]
    public required List<TrialsStageData> trialsStageDatas;
}

/// <summary>One difficulty of a trial.</summary>
public class TrialsStageData
{
    public TaskStatus status;

    [JsonProperty("difficulty_level")]
    public int difficultyLevel;

    [JsonProperty("difficult_type")]
    public required List<DifficultData> difficultDatas;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> rewardDatas;

    [JsonProperty("_id")]
    public required string dataId;
}

/// <summary>One modifier of a trial.</summary>
public class DifficultData
{
    [JsonProperty("id")]
    public DifficultType difficultType;
}

/// <summary>The ids of the trial modifiers.</summary>
public enum DifficultType
{
    /// <summary>
    /// The numbers run without a gap from 2500001 to 2500020. None is 0, so a DifficultData whose
    /// id was never set matches no member.
    /// </summary>
    Fury = 2500001,
    Doomsday = 2500002,
    Evolve = 2500003,
    Evernight = 2500004,
    Gemini = 2500005,
    ThickHides = 2500006,
    Stampede = 2500007,
    Titans = 2500008,
    Manhunt = 2500009,
    Steadfast = 2500010,
    Frostburst = 2500011,
    KillingStreak = 2500012,
    Lodestone = 2500013,
    RichTimber = 2500014,
    LeanTimes = 2500015,
    BareGround = 2500016,
    SlowLearner = 2500017,
    Stronghold = 2500018,
    NarrowChoice = 2500019,
    LightPack = 2500020,
}

/// <summary>Names a trial and, at its end, reports how it went.</summary>
public class TrialsRequestData
{
    [JsonProperty("stage_id")]
    public int stageId;
    public int status;

    [JsonProperty("difficulty_level")]
    public int difficultyLevel;

    [JsonProperty("enemy")]
    public int enemyDeath;
    public int time;
    public int gold;
    public string? game_session_id;

    [JsonProperty("stage_type")]
    public int stageType;

    [JsonProperty("game_level")]
    public int gameLevel;
    public int hp;

    [JsonProperty("active_skill")]
    public int activeSkill;

    [JsonProperty("passive_skill")]
    public int passiveSkill;
    public int equipments;

    [JsonProperty("equipments_stats")]
    public int equipmentsStats;

    [JsonProperty("weapon_stat")]
    public int weaponStat;
    public int game_result;

    /// <summary>
    /// Declaring the constructor below removes the implicit empty one, so this keeps object
    /// initialisers and plain deserialisation working.
    /// </summary>
    public TrialsRequestData() { }

    /// <summary>
    /// Sets only what names the trial and its status. The battle figures stay 0 and game_session_id
    /// stays null until the caller fills them in.
    /// </summary>
    public TrialsRequestData(int stageId, int status, int difficultyLevel)
    {
        this.stageId = stageId;
        this.status = status;
        this.difficultyLevel = difficultyLevel;
    }
}
