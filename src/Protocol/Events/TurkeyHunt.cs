namespace kwb.Data;

/// <summary>The answer to /get_turkey/{id}.</summary>
public class LiveOpsDataTurkeyRespone : CamelEnvelope<LiveOpsDataTurkey>;

/// <summary>The turkey hunt and the player's tickets.</summary>
public class LiveOpsDataTurkey
{
    [JsonProperty("event_turkey")]
    public EventTurkey? eventTurkey;

    [JsonProperty("event_ticket")]
    public int eventTicket;

    [JsonProperty("event_token")]
    public int eventToken;
}

/// <summary>The hunt's board, as rows of cells, and its milestones.</summary>
public class EventTurkey
{
    [JsonProperty("total_turkey")]
    public int totalTurkey;
    public int status;

    [JsonProperty("board_layer")]
    public int boardLayer;
    public required List<MilestoneTurkey> milestone;
    public required List<List<ItemListTurkey>> board;
}

/// <summary>One cell of the board.</summary>
public class ItemListTurkey
{
    [JsonProperty("item_id")]
    public int itemId;
    public int value;
    public bool isTurkey;
    public bool isArrow;
    public int status;
    public int layer;
    public int index;

    [JsonProperty("item")]
    public BaseRewardData? Item;
}

/// <summary>A reward for a number of turkeys caught.</summary>
public class MilestoneTurkey
{
    [JsonProperty("task_name")]
    public string? taskName;

    [JsonProperty("task_id")]
    public int taskId;

    [JsonProperty("condition_value")]
    public int conditionValue;
    public int status;

    [JsonProperty("show_item_icon")]
    public bool showItemIcon;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
}

/// <summary>The answer to /spin_turkey/{id}.</summary>
public class LiveOpsDataSpinTurkeyRespone : CamelEnvelope<LiveOpsDataSpinTurkey>;

/// <summary>The cell that a spin reached and what it held.</summary>
public class LiveOpsDataSpinTurkey
{
    public required ItemListTurkey spin;

    [JsonProperty("event_ticket")]
    public int eventTicket;

    [JsonProperty("event_token")]
    public int eventToken;

    [JsonProperty("event_turkey")]
    public EventTurkey? eventTurkey;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
    public LoginData? user;
}

/// <summary>The answer to /claim_turkey_milestone/{id}.</summary>
public class LiveOpsMileStoneClaim : CamelEnvelope<LiveOpsMileStoneTurkeyData>;

/// <summary>What a hunt milestone granted.</summary>
public class LiveOpsMileStoneTurkeyData
{
    [JsonProperty("event_ticket")]
    public int eventTicket;

    [JsonProperty("event_turkey")]
    public EventTurkey? eventTurkey;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
    public LoginData? user;
}
