namespace kwb;

/// <summary>Small services for projectiles.</summary>
public static class ProjectileHelper
{
    private const string TrailTag = "PF_TrailBurn_CB";

    /// <summary>A blade swats at most this many shots in one step.</summary>
    private static readonly Collider[] NearbyShots = new Collider[3];

    /// <summary>Leaves one patch of the bow's burning trail.</summary>
    public static void GenerateTrail(Vector2 position) =>
        LayTrail(TrailTag, position, HeroDamage(Battlefield.Hero.single_damge_multi), Battlefield.Hero.single_interval);

    /// <summary>Leaves one pooled patch of burning ground, which burns in the hero's name.</summary>
    public static void LayTrail(string tag, Vector2 position, float damage, float interval)
    {
        if (ObjectPooler.SharedInstance.GetPooledObject(tag) is not { } patch)
            return;
        patch.Get<TrailBurn>()?.SetValue(damage, interval);
        patch.LocalScale = new Vector2(0.5f);
        patch.Position = position - new Vector2(0, 0.25f);
        patch.Show();
    }

    /// <summary>The enemy shots in a circle. The result is good until the next call.</summary>
    public static ReadOnlySpan<Collider> ShotsNear(Vector2 center, float radius) =>
        NearbyShots.AsSpan(0, Physics.OverlapCircle(center, radius, NearbyShots, Layers.EnemyProjectile));

    /// <summary>The point at <paramref name="t"/>, 0 to 1, of an arc that rises to a height above the straight line.</summary>
    public static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t) =>
        Vector2.Lerp(start, end, t) + new Vector2(0, 4 * height * (t - t * t));

    /// <summary>A multiple of the hero's bullet damage.</summary>
    public static float HeroDamage(float multiplier) =>
        Battlefield.Hero.stats[StatType.BulletDamage].ModifyMultiplier(multiplier);

    // Nothing in the game calls what follows.

    /// <summary>The boss skills whose projectiles stay attached to the boss.</summary>
    public static bool IsAttachEnemySkill(int skill_id) =>
        skill_id
            is EnemySkillIds.BurstingCross
                or EnemySkillIds.BurstingFan
                or EnemySkillIds.Curtains
                or EnemySkillIds.SplittingShot
                or EnemySkillIds.Arrowhead
                or EnemySkillIds.Rockets
                or EnemySkillIds.SidewaysCurtains;

    /// <summary>Does nothing: a shot takes its lifetime from its recipe.</summary>
    public static void SetProjectileLifeTime(Projectile projectile) { }
}
