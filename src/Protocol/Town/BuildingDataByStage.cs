namespace kwb;

/// <summary>The table "buildingBaseData": main base values by stage. Served and cached, but battles read the stage record.</summary>
public sealed class BuildingDataByStage
{
    public List<DataBuildingStage> listBuildingBaseData = [];
}

/// <summary>One stage's entry in the table of building strengths.</summary>
public sealed class DataBuildingStage
{
    public BuildingBaseDataByLevel? BuildingBaseDataByLevel;
}

/// <summary>A building's strength at each of its levels, in one stage.</summary>
public sealed class BuildingBaseDataByLevel
{
    public int stage_id;
    public List<BuildingBaseData> listBuildingBaseData = [];
}

/// <summary>A building's health and damage at one level.</summary>
public sealed class BuildingBaseData
{
    public int level;
    public int hp;
    public float damage;
}

/// <summary>The file "buildingBaseData".</summary>
public class BuildingDataByStageResponse : Data.SnakeEnvelope<BuildingDataByStageConfig>;

public class BuildingDataByStageConfig
{
    [JsonProperty("config")]
    public required BuildingDataByStage data;
}
