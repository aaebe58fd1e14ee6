namespace kwb.Data;

/// <summary>The account-level file.</summary>
public class PlayerAccountLevelDataResponse : CamelEnvelope<PlayerAccountLevelDataConfig>;

/// <summary>The account-level table.</summary>
public class PlayerAccountLevelDataConfig
{
    public string? name;
    public string? file_name;
    public string? version;
    public string? md5;
    public required List<LevelData> config;
}

/// <summary>One account level and its reward.</summary>
public class LevelData
{
    public int account_level;
    public float exp_required;
    public List<RewardPlayerAccountLevelData>? reward;
}

/// <summary>One line of an account level's reward.</summary>
public class RewardPlayerAccountLevelData
{
    public TypeRewardPlayerAccountLevel type;
    public int value;
}

/// <summary>What an account level can pay.</summary>
public enum TypeRewardPlayerAccountLevel
{
    Gem = 0,
    Energy = 1,
}
