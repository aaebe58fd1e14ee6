namespace kwb.Data;

/// <summary>The answer to /hidden_treasure_board.</summary>
public class FarmDataRespone : SnakeEnvelope<DataResponeBoard>;

/// <summary>The dig board as the server keeps it.</summary>
public class DataResponeBoard
{
    [JsonProperty("board")]
    public List<RockyElementData> rockyList = [];

    [JsonProperty("board_status")]
    public List<int> statusList = [];
    public int shovel;

    [JsonProperty("shovel_energy_data")]
    public required ShovelData shovelData;
    public bool isBigReward;
    public bool isNewBoard;

    [JsonProperty("x")]
    public float xLarge;

    [JsonProperty("y")]
    public float yLarge;
    public int rarity;

    [JsonProperty("floors")]
    public float floor;
}

/// <summary>The dig board as the client saves it.</summary>
public class Sumboard
{
    [JsonProperty("board")]
    public List<RockyElementData> rockyList = [];

    [JsonProperty("board_status")]
    public List<int> statusList = [];
    public bool isBigReward;

    [JsonProperty("x")]
    public float xLarge;

    [JsonProperty("y")]
    public float yLarge;
    public int rarity;

    [JsonProperty("checkShovel")]
    public bool usingShovel;

    [JsonProperty("floors")]
    public float floor;
    public int shovel_amount;
    public float shovel_current;

    [JsonProperty("isnewboard")]
    public bool isNewBoard = true;
}

/// <summary>One cell of the board.</summary>
public class RockyElementData
{
    [JsonProperty("is_open")]
    public int status;
    public float x;
    public float y;
    public bool haveReward;

    [JsonProperty("item")]
    public FakeBaseReward? baseRewardData;
}

/// <summary>The short reward line that a cell holds.</summary>
public class FakeBaseReward
{
    [JsonProperty("content")]
    public ResourceType type;

    [JsonProperty("item_id")]
    public int itemId;

    [JsonProperty("item_type")]
    public EquipmentType itemType;

    [JsonProperty("item_current_rarity")]
    public Rarity currentRarity;
    public int value;
}

/// <summary>The short reward line of a claim, which names its resource in words.</summary>
public class FakeBaseReward2
{
    [JsonProperty("content")]
    public required string type;

    [JsonProperty("item_id")]
    public int itemId;

    [JsonProperty("item_type")]
    public EquipmentType itemType;

    [JsonProperty("item_current_rarity")]
    public Rarity currentRarity;
    public int value;
}

/// <summary>The claim of a dug cell; <see cref="md5"/> is a check value over its rewards.</summary>
public class RewardCell
{
    public required string md5;
    public List<FakeBaseReward2> item_list = [];
}

/// <summary>The claim of a finished board; <see cref="md5"/> is a check value over its rewards.</summary>
public class RewardEnd
{
    public required string md5;
    public float rarity;
    public List<FakeBaseReward2> item_list = [];
}

/// <summary>The answer to /claim_hidden_treasure_cell.</summary>
public class DataCellClaimGameRespone : SnakeEnvelope<DataCellClaim>;

/// <summary>What a cell granted.</summary>
public class DataCellClaim
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> listItemReward;
    public int shovel;
    public LoginData? user;
}

/// <summary>The answer to /end_hidden_treasure.</summary>
public class DataEndGameRespone : SnakeEnvelope<DataResponeEndGame>;

/// <summary>What a finished board granted.</summary>
public class DataResponeEndGame
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> listItemReward;
    public required List<BaseRewardData> last_item_list;
    public required List<string> colors;
    public int gem;
    public float sidekick_key;
    public int token;
    public LoginData? user;

    [JsonProperty("floors")]
    public float floor;
}

/// <summary>The end of a board, without the profile.</summary>
public class EndGameResponr : SnakeEnvelope<DataResponeEndgame>;

/// <summary>The rewards of a finished board, without the profile.</summary>
public class DataResponeEndgame
{
    public List<BaseRewardData> item_list = [];
    public List<BaseRewardData> last_item_list = [];
    public List<string> colors = [];
}

/// <summary>The rewards dug up so far.</summary>
public class RewardDataOpen
{
    public List<BaseRewardData> item_list = [];
}
