namespace kwb.Data;

/// <summary>The answer to /game_md5.</summary>
public class GameVersionDataResponse : SnakeEnvelope<GameVersionData>;

/// <summary>The data files that the server offers.</summary>
public class GameVersionData
{
    public required string client_id;
    public bool is_valid;

    [JsonProperty("config")]
    public required List<ConfigData> configDatas;
}

/// <summary>One data file. A kept copy is good for as long as its hash equals <see cref="md5"/>.</summary>
public class ConfigData
{
    public required string name;
    public required string version;
    public required string md5;
}
