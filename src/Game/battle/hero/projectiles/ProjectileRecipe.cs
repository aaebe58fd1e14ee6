namespace kwb;

/// <summary>
/// One shot: the pool its projectile comes from and every number it flies with. A value, so a change made for one
/// shot never reaches its producer.
/// </summary>
public struct ProjectileRecipe
{
    public string? objectPoolTag;
    public float damage;

    /// <summary>Units per second.</summary>
    public float projectileSpeed;
    public float size;

    /// <summary>Size of the explosion or area; the radius of orbits and lasers.</summary>
    public float areaSize;
    public float knockback;

    /// <summary>Bounces left once the pierces are used up.</summary>
    public int bounce;

    /// <summary>Further enemies the projectile passes through; a negative count never runs out.</summary>
    public int piercing;
    public float lifeTimeDuration;

    /// <summary>Speed of a second flight phase, such as a boomerang's return.</summary>
    public float projectileSpeed2;
    public int numOfProjectiles;

    /// <summary>Seconds between the ticks of kinds that act repeatedly.</summary>
    public float interval;

    /// <summary>Written by the factory; producers leave it 0.</summary>
    public float damageMultiplier;

    /// <summary>The weapon or skill that fired.</summary>
    public int idSkill;
    public bool thisIsBow;
    public bool isGadgetSkill;
    public float addonDamageReceivebyAcid;

    /// <summary>The skill record behind the shot; guns have none.</summary>
    public SkillData? originalData;

    /// <summary>Index into the skill's per-level lists.</summary>
    public int OnGameCurrentLevel;

    /// <summary>The unit that fired. A shot without one is enemy fire.</summary>
    public IAI? ai_owner;

    /// <summary>The id under which the shot's damage is totalled.</summary>
    public readonly int StatisticsId => originalData?.id ?? idSkill;
}
