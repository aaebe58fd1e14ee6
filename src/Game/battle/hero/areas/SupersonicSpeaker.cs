/*
 * Uses affectList as a cooldown for each enemy: Touch skips those listed, and Hold lists an enemy
 * after a blow it survives and strikes it off one interval later.
 */
namespace kwb;

/// <summary>An aura that hits each enemy as it enters and then once per interval, slows it and primes it to explode.</summary>
public class SupersonicSpeaker : DamageBurn
{
    private const float Slow = 0.35f;

    private readonly List<AIComponent> affectList = [];

    /// <summary>
    /// An enemy still listed here would be passed over when the aura is shown again.
    /// </summary>
    protected override void OnDisable() => affectList.Clear();

    protected override void OnStep() => TouchEnemies(Radius);

    protected override void Touch(AIComponent enemy)
    {
        if (affectList.Contains(enemy))
            return;
        var dealt = owner?.ModifySendDamage(damage) ?? damage;
        HarmfulHelper.HurtAndCount(enemy, dealt, owner, IDForCalculateTotalDamage);
        if (!enemy.enemyHealth.isDead)
            Run(Hold(enemy, dealt));
    }

    private IEnumerator<Wait> Hold(AIComponent enemy, float dealt)
    {
        affectList.Add(enemy);
        // Bosses take the blow and the cooldown, but neither the slow nor the explosion. The slow
        // lasts one interval, until the next blow can renew it.
        if (enemy.enemyType != EnemyType.Boss)
        {
            enemy.ApplyReduceMoveSpeed(slowEffectPercentage * Slow, interval);
            enemy.forcefield_onkilll_explosion_timer = 1;
            enemy.forcefield_onkill_explosion_damage = dealt * Town.Bonus.FORCEFIELD_CREW_OnKill_Explosion_Damage;
        }
        yield return Wait.Seconds(interval);
        affectList.Remove(enemy);
    }
}
