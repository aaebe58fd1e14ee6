namespace kwb.Data;

/// <summary>The side-kick file.</summary>
public class SideKickDatasResponse : SnakeEnvelope<SideKickDatasConfig>;

/// <summary>The content of the side-kick file.</summary>
public class SideKickDatasConfig
{
    [JsonProperty("config")]
    public required SideKickDatas data;
}

/// <summary>Every side-kick, and their weapons.</summary>
public class SideKickDatas
{
    public int side_token;
    public required List<SideKickData> listSideKick;
    public required List<Weapon> weapons;
}

/// <summary>One kind of side-kick.</summary>
public class SideKickData
{
    public int sideKickId;
    public required string sideKickName;

    /// <summary>"Common", "Rare" or "Epic".</summary>
    public required string sideKickRarity;
    public TypeSideKick sideKickType;
    public required string sideKickDescripSkill;
    public float projectileSize;
    public float sideKickDuration;
    public float sideKickCoolDown;
    public float sideKickAtkBase;
    public int sideKickHpBase;
    public int dmg_multiplier;
    public float sideKickReSpawn;
    public float ranger;
    public float rangerAbility;
    public float rangerSpecialAbility;
    public string? mechanics;
    public List<int> levelmileStone = [];
    public List<string> levelDescription = [];
    public string? powerupType;
}

/// <summary>What a side-kick does in battle.</summary>
public enum TypeSideKick
{
    HealingSidekick = 0,
    OffensiveSidekick = 1,
}
