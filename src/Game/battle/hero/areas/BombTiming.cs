/*
 * Runs a bomb from fuse to blast: Setup starts the fuse clip and an alarm, which then calls
 * Explode to deal the damage.
 */
namespace kwb;

/// <summary>A bomb on a fuse.</summary>
public class BombTiming : Component
{
    public const string Explosion = "explosion";
    private const float BlastSeconds = 0.5f;

    public Animator animator = null!;
    public IAI? ai_owner;

    public void Setup(float timer, float aoe, float damage)
    {
        animator.Node.LocalScale = new Vector2(aoe);
        animator.Play(ANIM_FIELD.Idle);
        Alarm.After(timer, () => Explode(aoe, damage));
    }

    private void Explode(float aoe, float damage)
    {
        animator.Play(Explosion);
        HarmfulHelper.HurtEnemies(Position, aoe, damage, ai_owner);
        // The wait outlasts the 0.45 second blast clip, so hiding does not cut it short.
        Alarm.After(BlastSeconds, Node.Hide);
    }
}
