namespace kwb;

/// <summary>The table "buildingBaseData": main base values by stage. Served and cached, but battles read the stage record.</summary>
public sealed class BuildingDataByStage
{
    public List<DataBuildingStage> listBuildingBaseData = [];
}

public sealed class DataBuildingStage
{
    public BuildingBaseDataByLevel? BuildingBaseDataByLevel;
}

public sealed class BuildingBaseDataByLevel
{
    public int stage_id;
    public List<BuildingBaseData> listBuildingBaseData = [];
}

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
    public BuildingDataByStage data;
}
