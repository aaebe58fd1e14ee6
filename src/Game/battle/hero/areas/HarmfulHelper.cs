/*
 * Deals area damage and places the pooled nodes that show or cause it. Some methods hurt at once,
 * while others hand damage and size to the spawned node's component, which hurts later or
 * repeatedly.
 */
namespace kwb;

/// <summary>Places pooled explosions, bombs and burning areas. A tag without a pool places nothing.</summary>
public static class HarmfulHelper
{
    public static void Spawn_TimeBomb_HurtEnemies(
        float timer,
        float damage,
        Vector2 position,
        float size,
        string bombTag
    ) => ObjectPooler.SharedInstance.Spawn(bombTag, position)?.Require<BombTiming>().Setup(timer, size, damage);

    public static void Spawn_Explosion_HurtEnemies(float damage, Vector2 position, float size, string explosionTag)
    {
        // The size serves as both the blast's scale and the radius of the damage, so picture and
        // reach agree.
        if (ObjectPooler.SharedInstance.Spawn(explosionTag, position, new Vector2(size)) is not null)
            HurtEnemies(position, size, damage, sender: null);
    }

    public static void Spawn_AOEIntervalHarmful(
        Vector2 position,
        float damage,
        float size,
        float timer,
        float interval,
        IAI? owner,
        string poolTag
    ) =>
        ObjectPooler
            .SharedInstance.Spawn(poolTag, position)
            ?.Require<AOE_Interval_Harmful_Enemies>()
            .ActiveHarmful(damage, size, timer, interval, owner);

    /// <summary>
    /// Damage comes in as a positive number and is negated, since Hurt takes a change of health: 30
    /// becomes -30.
    /// </summary>
    public static void HurtEnemies(Vector2 center, float radius, float damage, IAI? sender) =>
        AIController.SharedInstance.ActionOnEnemiesInArea(
            center,
            radius,
            enemy => enemy.enemyHealth.Hurt(-damage, _sender: sender)
        );

    /// <summary>Hurts an enemy, and adds the damage to a skill's total.</summary>
    public static void HurtAndCount(AIComponent enemy, float damage, IAI? sender, int skillId, Color color = default)
    {
        enemy.enemyHealth.Hurt(-damage, color, false, sender);
        // The total grows by the damage asked for, not by the health actually lost. Without a
        // SkillGenerator the enemy is still hurt, and only the count is skipped.
        SkillGenerator.Instance?.AddSkillDamage(skillId, damage, sender);
    }

    /// <summary>Shows a pooled blast whose <see cref="Harmful"/> hurts the enemies within its scale.</summary>
    public static void SpawnBlast(string poolTag, Vector2 position, float size, float damage, IAI? owner, int skillId)
    {
        // Fetches the node without showing it yet, because its values have to be set first.
        if (ObjectPooler.SharedInstance.GetPooledObject(poolTag) is not { } blast)
            return;
        // A blast without Harmful is still placed and shown.
        if (blast.TryGet(out Harmful? harm))
            (harm.ai_owner, harm.damageAmount, harm.IDForCalculateTotalDamage) = (owner, damage, skillId);
        (blast.Position, blast.LocalScale) = (position, new Vector2(size));
        // Must come last: a Harmful with harmful_on_enable acts as it appears, and would otherwise
        // use the owner, damage and scale of an earlier use.
        blast.Show();
    }
}
