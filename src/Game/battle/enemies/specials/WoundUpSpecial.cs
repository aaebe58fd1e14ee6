namespace kwb.AISpecials;

/// <summary>A special that begins with a wind-up of so many seconds.</summary>
public abstract record WoundUpSpecial(float windupTime) : AISpecial
{
    protected void WindUp(AIComponent enemy, Action release)
    {
        enemy.animator.SetTrigger(ANIM_FIELD.Windup);
        enemy.StartDelayMethod(
            windupTime,
            () =>
            {
                enemy.animator.SetTrigger(ANIM_FIELD.Special);
                release();
            }
        );
    }
}
