namespace kwb.Data;

/// <summary>The answer to /register.</summary>
public class RegisterDataResponse : SnakeEnvelope<LoginData>;

/// <summary>The answer to the publisher-id query.</summary>
public class UlmoIDDataResponse : SnakeEnvelope<UlmoIDData>;

/// <summary>A player's id with the publisher.</summary>
public class UlmoIDData
{
    [JsonProperty("ulmo_id")]
    public required string ulmoID;
}

/// <summary>The answer to /friends/allinfo, /friends/info, /friends/pending and /friends/requests.</summary>
public class FriendDataResponse : SnakeEnvelope<List<LoginData>>;

/// <summary>The friends whose profiles are asked for.</summary>
public class FriendBodyData
{
    public required string[] friendIds;
}

/// <summary>The answer to /friends/all.</summary>
public class FriendIdData : SnakeEnvelope<List<string>>;

/// <summary>The answer to /myBag.</summary>
public class MyBagDataResponse
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required MyBagData data;
}

/// <summary>What is in the player's bag.</summary>
public class MyBagData
{
    [JsonProperty("item_list")]
    public List<BaseRewardData>? datas;
}

/// <summary>A per-player configuration file.</summary>
public class UserDataResponse : SnakeEnvelope<GameDataConfig>;

/// <summary>The named content of a per-player configuration file.</summary>
public class GameDataConfig
{
    public required string name;
    public required UserData config;
}

/// <summary>A per-player configuration; it has no settings.</summary>
public class UserData;
