namespace kwb;

/// <summary>The player's progress on one mount.</summary>
public class MountMetadata
{
    public int id;
    public int current_level = 1;

    /// <summary>-1 while locked, 0 once owned, then the evolution steps.</summary>
    public int current_evolve = -1;
    public float atk_base;
    public float atk_next_level;
    public float hp_base;
    public float hp_next_level;
    public int current_token_cost;
    public int shard;
}
