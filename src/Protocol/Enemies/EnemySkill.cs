/// <summary>
/// The numbers of one enemy skill. The id picks the routine (131xxxx for mobs, 132xxxx for bosses), and a routine may
/// read a field in a sense of its own.
/// </summary>
public sealed class EnemySkill
{
    public const string OnDeath = "death";

    /// <summary>
    /// By itself, each time a cool-down has run: the first use comes late, and the clock stands still while the enemy
    /// strikes or is held, which triples the wait of one that besieges a building. Whoever dies sooner never uses it, which
    /// "play" reports. With a short cool-down, its routine can look for what it waits for.
    /// </summary>
    public const string Periodic = "lifetime";

    /// <summary>
    /// As it comes, and like an aimed one after each cool-down; one of 600 s makes it the only time. For a steady beat, the
    /// routine loops, as a <c>SkillTable.Lasting</c> one.
    /// </summary>
    public const string OnStart = "start_skill";

    public int id;
    public string name = "";
    public string mechanics = "";

    /// <summary>
    /// One of the three constants above. Most rows leave it out: used as soon as a target is within its bearer's
    /// <see cref="EnemyKind.skill_range"/>, and again after each cool-down. A target is whatever the enemy attacks, so a
    /// skill for one kind alone, such as towers, is better <see cref="Periodic"/>, or it is often spent in vain.
    /// </summary>
    public string condition_type = "";

    /// <summary>The table may hold it, but nothing reads it.</summary>
    public float condition_value;

    /// <summary>The pool tag of its shot or effect, or the id of the enemy it summons.</summary>
    public string pool_str = "";

    /// <summary>A factor of the caster's damage.</summary>
    public float damage;

    /// <summary>How many shots, summons or repeats; a fraction counts as one more.</summary>
    public float amount;

    /// <summary>How many volleys.</summary>
    public int shootTime;

    /// <summary>Seconds between shots or volleys.</summary>
    public float fireRate;
    public float cooldown;

    /// <summary>Of its shots, or a factor of the caster's own.</summary>
    public float speed;

    /// <summary>The scale of its shots, or the radius of its area.</summary>
    public float size;

    /// <summary>Seconds that its shots and zones last.</summary>
    public float duration;

    /// <summary>Seconds between ticks.</summary>
    public float interval;
    public bool piercing;
    public bool bounce;

    /// <summary>How far from the caster its summons appear.</summary>
    public float spread;
    public float specialTimer;

    /// <summary>Seconds that a hit slows a crew; the hero is slowed for two.</summary>
    public float slowTime;

    /// <summary>The share of its victims' speed that a hit takes away, or the ground that it leaves.</summary>
    public float percentSlowSpeed;
    public float percentSlowAttack;

    /// <summary>Used at a target, and so only with one in range.</summary>
    [JsonIgnore]
    public bool IsAimed => condition_type is not (OnDeath or Periodic or OnStart);

    /// <summary>A copy that one cast may change.</summary>
    public EnemySkill Copy() => (EnemySkill)MemberwiseClone();
}
