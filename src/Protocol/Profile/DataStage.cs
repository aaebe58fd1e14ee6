namespace kwb.Data;

/// <summary>The player's progress through the main stages.</summary>
public class DataStage
{
    /// <summary>The furthest stage reached.</summary>
    [JsonProperty("id_stage_current")]
    public int idStageCurrent;

    [JsonProperty("time_survived")]
    public float timeSurvived;

    /// <summary>The stage that the next battle is played on.</summary>
    [JsonProperty("id_stage_select")]
    public int idStageSelect;

    [JsonProperty("id_stage_reward")]
    public int idStageReward;

    [JsonProperty("current_reward")]
    public int currentReward;

    [JsonProperty("end_stage")]
    public bool endStage;

    [JsonProperty("end_reward")]
    public bool endReward;

    [JsonProperty("lose_stage_time")]
    public required List<CountWinLoseStage> countWinLoseStages;
}

/// <summary>How often one stage was won and lost.</summary>
public class CountWinLoseStage
{
    [JsonProperty("win_time")]
    public int winTime;

    [JsonProperty("lose_time")]
    public int loseTime;

    [JsonProperty("stage_id")]
    public int stageId;
}
