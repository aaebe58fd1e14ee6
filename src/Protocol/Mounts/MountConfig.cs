namespace kwb;

/// <summary>One kind of mount, with the player's progress on it.</summary>
public class MountConfig
{
    public int id;
    public required string name;
    public required string description;
    public float atk_base;
    public float atk_level_formula;
    public float hp_base;
    public float hp_level_formula;
    public int skill_id;
    public int current_token_cost;
    public MountMetadata server_data = new();
}
