/*
 * Throws at the place where a random enemy stands and settles the harm on landing. Attack starts
 * the flight, whose completion calls Shatter, which passes the enemies in the area to Frost. Frost
 * hurts each and picks freeze, slow or neither by its type. One node serves as the shard for every
 * throw.
 */
namespace kwb;

/// <summary>Lobs a shard at some enemy in range, which freezes those around where it lands.</summary>
public sealed class IceshatterAttackSkillSummon : SkillAttackingSummon
{
    public const string FrostPool = "explosion_frezee";
    private const float FlightSeconds = 0.5f;
    private const float ArcHeight = 2;

    /// <summary>The shard in flight.</summary>
    public Node fake_projectile = null!;

    protected override bool Attack()
    {
        if (!Battlefield.IsNight || AIController.SharedInstance.GetRandomAI(Position, attackRange) is not { } target)
            return false;
        // Both ends are fixed at the throw, so an enemy that walks on can be missed.
        var (from, to) = (Position, target.Position);
        animator?.Restart(ANIM_FIELD.Atk);
        // An earlier flight would otherwise go on moving the same node.
        fake_projectile.CancelTweens();
        fake_projectile.Position = from;
        fake_projectile.Show();
        // The height term 4t(1 - t) is 0 at both ends and 1 at t = 0.5, where the shard is 2 up
        // and, by InQuad, a quarter of the way along.
        fake_projectile
            .MoveAlong(
                t => Vector2.Lerp(from, to, Ease.InQuad.At(t)) + Vector2.UnitY * (ArcHeight * 4 * t * (1 - t)),
                FlightSeconds
            )
            .OnComplete(() => Shatter(to));
        return true;
    }

    private void Shatter(Vector2 spot)
    {
        var area = AttackSkillUtility.GetAreaSize(this);
        fake_projectile.Hide();
        ObjectPooler.SharedInstance.Spawn(FrostPool, spot, new Vector2(area));
        Town.PlayAt(soundOff, spot);
        this.ForEachEnemy(spot, area, Frost);
    }

    private void Frost(AIComponent enemy)
    {
        var (bonus, seconds) = (Town.Bonus, skillData.listDuration[OnGameCurrentLevel]);
        enemy.enemyHealth.Hurt(-AttackSkillUtility.GetDamage(this), _sender: ai_owner);
        if (enemy.enemyHealth.isDead)
            return;
        // Elites and bosses without their bonus take the damage alone.
        if (
            enemy.enemyType == EnemyType.Mob
            || (enemy.enemyType == EnemyType.Elite && bonus.ICESHATTER_CREW_Accept_Elite)
        )
        {
            if (bonus.ICESHATTER_CREW_Apply_Increase_ReciveDamage > 0)
                enemy.ApplyIncreaseReciveDamage(bonus.ICESHATTER_CREW_Apply_Increase_ReciveDamage, seconds, false);
            FreezeSystem.SharedInstance.Freeze(enemy, seconds, () => ApplySlowEnemy(enemy));
        }
        else if (enemy.enemyType == EnemyType.Boss && bonus.ICESHATTER_CREW_Accept_Slow_Boss)
            ApplySlowEnemy(enemy);
    }

    private static void ApplySlowEnemy(AIComponent enemy)
    {
        var bonus = Town.Bonus;
        // The enemy is checked afresh, since as Freeze's callback this may run after it has died
        // or left.
        if (bonus.ICESHATTER_CREW_Slow_Percent > 0 && !enemy.enemyHealth.isDead && enemy.Node.IsActive)
            SlowSystem.SharedInstance.ApplyImpact(
                enemy,
                bonus.ICESHATTER_CREW_Slow_Percent,
                bonus.ICESHATTER_CREW_Slow_Timer
            );
    }
}
