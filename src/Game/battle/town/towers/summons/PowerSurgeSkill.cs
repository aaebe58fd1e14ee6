/*
 * Searches the widened radius once, passing each enemy that is not a boss to the stun system, and
 * shows the blast if the search found anybody. With nobody in reach it returns false before any
 * effect or animation.
 */
namespace kwb;

/// <summary>A blast that stuns everything but bosses around the tower.</summary>
public sealed class PowerSurgeSkill : SkillAttackingSummon
{
    private const float BlastSeconds = 1;

    /// <summary>The blast; its scale is its radius.</summary>
    public Node go_vfx = null!;

    protected override bool Attack()
    {
        var radius = AttackSkillUtility.GetAreaSize(this) * Town.Bonus.Power_Surge_range_multiply;
        var recipe = AttackSkillUtility.GetProjectileRecipe(this);
        var anyone = false;
        this.ForEachEnemy(
            Position,
            radius,
            enemy =>
            {
                // Set before the boss check: a boss alone still sets off the blast and makes the
                // attack return true, though it is not stunned.
                anyone = true;
                if (enemy.enemyType != EnemyType.Boss)
                    StunSystem.SharedInstance.Stun(
                        enemy,
                        recipe.damage,
                        recipe.lifeTimeDuration * Town.Bonus.Power_Surge_stun_multiply
                    );
            }
        );
        if (!anyone)
            return false;
        go_vfx.LocalScale = new Vector2(radius);
        go_vfx.Show();
        Alarm.After(BlastSeconds, go_vfx.Hide);
        animAtkCallback?.Invoke();
        return true;
    }
}
