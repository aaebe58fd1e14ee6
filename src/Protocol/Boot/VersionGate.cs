namespace kwb.Data;

/// <summary>The answer to /game_version.</summary>
public class GConfigDataResponse
{
    public int errorCode;

    [JsonProperty("data")]
    public GConfigData? configData;
}

/// <summary>Whether this version may play, and where its servers are.</summary>
public class GConfigData
{
    public required string client_id;
    public required string server_url;

    /// <summary>"development", "alpha" or "production".</summary>
    public required string server_env;

    /// <summary>The server's own <see cref="Release.Version"/>. Missing before 1.1.</summary>
    public string? server_version;

    /// <summary>A GUID that stays with the server's players wherever they move. A game's own server has none.</summary>
    public string? server_id;
    public string? tracking_url;
    public string? tracking_env;
    public string? tracking_region;

    /// <summary>False when this version of the game must be upgraded.</summary>
    public bool is_valid;
    public int force_absegment;
}
