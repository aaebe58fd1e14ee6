namespace kwb;

/// <summary>The file "npc_tutorial".</summary>
public class NPCTutorialDatasRespond : SnakeEnvelope<NPCTutorialConfig>;

/// <summary>The content of the dialog file.</summary>
public class NPCTutorialConfig
{
    [JsonProperty("config")]
    public required NPCTutorialDatas data;
}

/// <summary>The dialog lines of the battle tutorials.</summary>
public class NPCTutorialDatas
{
    public required List<NPCTutorialData> listNPCTutorial;
}

/// <summary>Who speaks one line. Its text is looked up by <see cref="tutID"/>.</summary>
public class NPCTutorialData
{
    public int tutID;
    public NPC_TYPE tutNPCType;
    public string? tutContent;
    public int mapping_id;
}

/// <summary>The townsfolk who speak in tutorials.</summary>
public enum NPC_TYPE
{
    NPC_1 = 1,
    NPC_2 = 2,
    NPC_3 = 3,
    NPC_4 = 4,
    NPC_5 = 5,
    NPC_6 = 6,
    NPC_7 = 7,
    NPC_8 = 8,
    NPC_9 = 9,
    NPC_10 = 10,
    NPC_11 = 11,
}
