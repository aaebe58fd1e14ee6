namespace kwb;

/// <summary>The numbers of a mount's active skill. Times are in seconds.</summary>
public class MountSkill
{
    public int id;
    public required string name;
    public required string description;
    public string? mechanics;
    public string? pool_str;
    public float damage_multi;
    public float cooldown;

    /// <summary>The hero cannot be hurt while the skill runs.</summary>
    public bool Invul;

    /// <summary>The hero's gun goes on firing while the skill runs.</summary>
    public bool can_atk;
    public int projectile_amount;
    public float projectile_speed;
    public float projectile_size;
    public float area_size;
    public float duration;
    public float interval;
    public int piercing;
    public float knockback;
}
