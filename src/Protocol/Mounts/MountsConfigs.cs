namespace kwb;

/// <summary>The mounts, their skills and prices, and which of them the player rides.</summary>
public class MountsConfigs
{
    public int mount_token;
    public int equiped;

    /// <summary>Shards for each step; the first unlocks the mount.</summary>
    public required List<int> evolve_cost;
    public int token_cost_base;
    public int token_cost_fomula_multi;
    public required List<MountConfig> mounts;
    public required List<MountSkill> skills;

    /// <summary>The price of the level after this one.</summary>
    public int TokensAfter(int level) => token_cost_base * (level + 1) * token_cost_fomula_multi;
}
