namespace kwb.Data;

/// <summary>The answer to /sidekick_chest.</summary>
public class SideKickChestDataResponse : SnakeEnvelope<SideKickChestData>;

/// <summary>The side-kick chests and their odds.</summary>
public class SideKickChestData
{
    public List<ChestInfor> chests = [];

    [JsonProperty("sidekickData")]
    public required SideKickDataRes SideKickData;
    public List<ChestChanceElement> chest_chance = [];
}

/// <summary>One side-kick chest.</summary>
public class ChestInfor
{
    public int chest_id;
    public required List<Cost> cost;
    public required string name;
    public int value;
    public int remain;
}

/// <summary>One way to pay for a side-kick chest.</summary>
public class Cost
{
    public required string cost_type;

    [JsonProperty("cost")]
    public int price;
}

/// <summary>The odds at one chest level.</summary>
public class ChestChanceElement
{
    public float level;
    public float better;
    public float excellent;
    public float epic;
    public float opened;
    public float next_opened;
}

/// <summary>The body of /sidekick_open_chest.</summary>
public class DataOpenChest
{
    public int chest_id;

    public DataOpenChest() { }

    public DataOpenChest(int chestId)
    {
        chest_id = chestId;
    }
}

/// <summary>The answer to /sidekick_open_chest.</summary>
public class SideKickOpenChest : SnakeEnvelope<ResponeChestData>;

/// <summary>What an opened side-kick chest held.</summary>
public class ResponeChestData
{
    public List<BaseRewardData> item_list = [];

    [JsonProperty("sidekickData")]
    public required SideKickDataRes SideKickData;
    public int gem;
    public List<ChestInfor> chests = [];

    [JsonProperty("is_use_gem")]
    public bool isGem;
}
