/*
 * Strikes around the crew's own position without choosing a target, so Attack reports true even
 * when nobody is in the area.
 */
namespace kwb;

/// <summary>Hurts and buries the enemies around the crew.</summary>
public sealed class BurialBotSkill : SkillAttackingSummon
{
    protected override bool Attack()
    {
        this.ForEachEnemy(Position, AttackSkillUtility.GetAreaSize(this), Bury);
        return true;
    }

    private void Bury(AIComponent enemy)
    {
        // Played once for each enemy struck, so an empty area shows no attack.
        animator?.Restart(ANIM_FIELD.Atk);
        enemy.enemyHealth.Hurt(-AttackSkillUtility.GetDamage(this), _sender: ai_owner);
        BurialSystem.SharedInstance.ApplyImpact(enemy, skillData.listDuration[OnGameCurrentLevel]);
    }
}
