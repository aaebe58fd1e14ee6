namespace kwb.Data;

/// <summary>The answer to /game_md5.</summary>
public class GameVersionDataResponse : SnakeEnvelope<GameVersionData>;

/// <summary>The data files that the server offers.</summary>
public class GameVersionData
{
    public string client_id;
    public bool is_valid;

    [JsonProperty("config")]
    public List<ConfigData> configDatas;
}

/// <summary>One data file. A kept copy is good for as long as its hash equals <see cref="md5"/>.</summary>
public class ConfigData
{
    public string name;
    public string version;
    public string md5;
}
