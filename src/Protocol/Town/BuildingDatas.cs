namespace kwb;

/// <summary>The table "building": every level of every kind of building.</summary>
public sealed class BuildingDatas
{
    public List<BuildingData> listBuilding = [];

    /// <summary>The rows of one kind, lowest tier first.</summary>
    public List<BuildingData> RowsOf(int buildingID) =>
        [.. listBuilding.Where(row => row.buildingID == buildingID).OrderBy(row => row.buildingTier)];
}

/// <summary>The file "building".</summary>
public class BuildingDatasResponse : Data.SnakeEnvelope<BuildingDatasConfig>;

public class BuildingDatasConfig
{
    [JsonProperty("config")]
    public required BuildingDatas data;
}
