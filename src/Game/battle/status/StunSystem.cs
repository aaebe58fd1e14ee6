namespace kwb;

/// <summary>
/// Stops enemies in their tracks, unable to attack. A stunned enemy cannot be stunned again. Bosses are stunned, too: who
/// would spare them asks for their type.
/// </summary>
public class StunSystem : FactoryPoolBase
{
    /// <summary>A stun lasts a whole number of these.</summary>
    private const float StepSeconds = 0.2f;

    private readonly StatusRoster<StunTarget> affectList = new(Release);

    public static StunSystem SharedInstance => Scene.Sole<StunSystem>()!;

    public void Stun(AIComponent target, float damage, float duration, Action? onFinish = null)
    {
        var stun = new StunTarget { onFinish = onFinish };
        if (!affectList.Has(target.Node) && affectList.Add(target.enemyHealth, stun, StatusEffects.Stun, new(0, 0.15f)))
            Run(StartStunCR(stun, damage, duration));
    }

    public void Free(AIComponent target) => affectList.Free(target.Node);

    public override void PoolOnDelayStart(int index) => PreloadPools(index, 10, StatusEffects.Stun);

    private static void Release(StunTarget stun)
    {
        stun.target.isStun = false;
        stun.target.animator.Enabled = true;
        // Unless a skill has played on meanwhile.
        if (stun.interrupted is { } state && stun.target is { IsActive: true, animator.State: ANIM_FIELD.Idle })
            stun.target.PlayAnim(state);
        stun.onFinish?.Invoke();
        stun.target.ResumeAfterAttack();
    }

    private IEnumerator<Wait> StartStunCR(StunTarget stun, float damage, float duration)
    {
        var enemy = stun.target;
        if (damage > 0)
            enemy.enemyHealth.Hurt(-damage);
        yield return Wait.EndOfFrame;
        if (stun.Holds)
        {
            stun.interrupted = enemy.animator.State;
            enemy.PlayAnim(ANIM_FIELD.Idle);
            enemy.animator.Enabled = false;
            enemy.StopAgent();
            enemy.isStun = true;
        }
        // What rounding leaves of the last step is none.
        for (var left = duration; left > StepSeconds / 10 && stun.Holds; left -= StepSeconds)
            yield return Wait.Seconds(StepSeconds);
        affectList.End(stun);
    }

    private sealed class StunTarget : StatusRecord
    {
        public Action? onFinish;

        /// <summary>The animation state to go back to.</summary>
        public string? interrupted;
    }
}
