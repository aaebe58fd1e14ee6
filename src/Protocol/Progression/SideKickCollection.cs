namespace kwb.Data;

/// <summary>The answer to /sidekick, /equip_sidekick and /sidekick_upgrade.</summary>
public class SideKickDataRespone : SnakeEnvelope<ListSideKickData>;

/// <summary>The collection after a change.</summary>
public class ListSideKickData
{
    [JsonProperty("sidekickData")]
    public required SideKickDataRes SideKickData;
}

/// <summary>The player's side-kicks.</summary>
public class SideKickDataRes
{
    [JsonProperty("sidekick_slots")]
    public SideKickSlots? sideKickSlots;

    [JsonProperty("sidekicks")]
    public List<SideKickDataLevel> SideKicks = [];

    [JsonProperty("sidekick_duplicate")]
    public List<SideKickDataDuplicate> SideKickDataDuplicate = [];

    [JsonProperty("total_opened")]
    public int totalOpen;
    public int token;

    [JsonProperty("gacha_level")]
    public int levelGacha;
    public int sidekick_key;

    [JsonProperty("_id")]
    public string? id;
    public int next_opened;
}

/// <summary>An owned side-kick.</summary>
public class SideKickDataLevel
{
    [JsonProperty("_id")]
    public int SideKickid;
    public int level;
}

/// <summary>The spare copies of a side-kick.</summary>
public class SideKickDataDuplicate
{
    [JsonProperty("_id")]
    public int SideKickid;
    public int value;
}

/// <summary>The side-kick in each battle slot; also the body of /equip_sidekick.</summary>
public class SideKickSlots
{
    [JsonProperty("slot_1")]
    public int slot1;

    [JsonProperty("slot_2")]
    public int slot2;

    [JsonProperty("slot_3")]
    public int slot3;
}

/// <summary>The body of /sidekick_upgrade, /sidekick_downgrade and /pre_sidekick_downgrade.</summary>
public class SideKickDataId
{
    public int id;
}

/// <summary>The answer to /pre_sidekick_downgrade and /sidekick_downgrade.</summary>
public class SideKickDataResponeDownGrade : SnakeEnvelope<ListSideKickDataDownGrade>;

/// <summary>What downgrading a side-kick returns.</summary>
public class ListSideKickDataDownGrade
{
    public List<BaseRewardData> item_list = [];

    [JsonProperty("sidekickData")]
    public required SideKickDataRes SideKickData;
}
