namespace kwb;

// TODO(battle/hero): a stand-in.
public struct ProjectileRecipe
{
    public string objectPoolTag;
    public float damage,
        projectileSpeed,
        size,
        lifeTimeDuration;
    public int piercing;
}
