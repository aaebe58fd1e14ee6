/*
 * On each attack, draws a random enemy in range for each bolt and has ThunderGenerator drop a
 * strike on it; Init prepares that pool beforehand, and Attack returns true if at least one bolt
 * found a target.
 */
namespace kwb;

/// <summary>Calls thunder down on random enemies in range.</summary>
public class ThunderAttackSummon : SkillAttackingSummon
{
    private const float FlourishSeconds = 1;

    public int thundersPerAttack = 1;

    /// <summary>Shown for a moment at each strike.</summary>
    public Animator? new_animator;

    protected override void Init()
    {
        base.Init();
        ThunderGenerator.SharedInstance.PoolShinobiEffect();
    }

    protected override bool Attack()
    {
        var struck = false;
        // Each bolt draws its target anew, so several may land on one enemy.
        for (var i = 0; i < thundersPerAttack; i++)
        {
            if (AIController.SharedInstance.GetRandomAI(Position, attackRange) is not { } target)
                continue;
            struck = true;
            ThunderGenerator.SharedInstance.ShinobiGenerate(target.Node, AttackSkillUtility.GetProjectileRecipe(this));
            if (new_animator is null)
                continue;
            new_animator.Node.Show();
            new_animator.Play(ANIM_FIELD.Atk);
            this.StartDelayMethod(FlourishSeconds, new_animator.Node.Hide);
        }
        return struck;
    }
}
