namespace kwb;

/// <summary>Plays the death animation whenever it is shown, and hides the remains when that ends.</summary>
public sealed class DeathAnimator : Component
{
    public Animator animator = null!;
    public bool hideParent = true;
    public bool hideThis;

    public void OnAnimationFinished()
    {
        if (hideParent)
            Node.Parent?.Hide();
        if (hideThis)
            Node.Hide();
    }

    protected override void OnCreate() => animator.Ended.Add(OnAnimationFinished);

    protected override void OnEnable() => animator.Restart(ANIM_FIELD.die);
}
