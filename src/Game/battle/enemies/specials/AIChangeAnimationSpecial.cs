namespace kwb.AISpecials;

/// <summary>Only plays the special animation.</summary>
public sealed record AIChangeAnimationSpecial : AISpecial
{
    public override void Use(AIComponent enemy, Node target) => enemy.animator.SetTrigger(ANIM_FIELD.Special);
}
