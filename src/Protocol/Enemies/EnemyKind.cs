/// <summary>What the rows of mobs, elites and bosses have in common.</summary>
public abstract class EnemyKind
{
    /// <summary>The skill id that stands for no skill.</summary>
    public const int NoSkill = -1;

    public int id;

    /// <summary>Names its template, its pool and its pictures.</summary>
    public string asset = "";
    public string name = "";

    /// <summary>Stands on the card that introduces it, as the first of its kind sets out.</summary>
    public string description = "";

    /// <summary>Twice the units it walks in a second.</summary>
    public float speed;

    /// <summary>Its scale, and the width in units of the square that shots hit.</summary>
    public float size;

    /// <summary>How near a target must be for it to use a skill.</summary>
    public float skill_range;

    /// <summary>
    /// Goes for the hero alone. Otherwise a mob goes for whatever is near, an elite for buildings, and a boss for the main
    /// base.
    /// </summary>
    public bool hunts_hero;

    /// <summary>Stays where it appears.</summary>
    public bool stands_still;

    /// <summary>Does not stop to attack.</summary>
    public bool never_stops;
}

/// <summary>A kind with at most one skill, which shots can push and which may drop an experience orb.</summary>
public abstract class LesserEnemy : EnemyKind
{
    public int skillID = NoSkill;

    /// <summary>How far a push throws it: 1 for a light mob, 0.5 for a heavy one, 0.2 for an elite.</summary>
    public float knockback_multiplier;

    // The odds of each experience orb, and of none.
    public int weightGreen;
    public int weightBlue;
    public int weightYellow;
    public int weightNothing;
}

/// <summary>A common enemy; ids are 121xxxx.</summary>
public sealed class Mob : LesserEnemy;

/// <summary>A strong enemy that goes for buildings; ids are 122xxxx.</summary>
public sealed class Elite : LesserEnemy;

/// <summary>An enemy with several skills that goes for the gates and the main base; ids are 123xxxx.</summary>
public sealed class Boss : EnemyKind
{
    public float knockbackResistance;

    /// <summary>Its best comes first, and opens the fight.</summary>
    public List<int> skills = [];
    public bool fence;
}
