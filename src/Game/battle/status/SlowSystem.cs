namespace kwb;

/// <summary>Takes a share of an enemy's speed away for a while. A weaker slow only prolongs a stronger one.</summary>
public class SlowSystem : Component
{
    private readonly StatusRoster<SlowTarget> _currentTargets = new(static slow => slow.target.UpdatePace());

    public static SlowSystem SharedInstance => Scene.Sole<SlowSystem>()!;

    /// <summary>The share of its speed that this takes away.</summary>
    public float ShareOf(AIComponent target) => _currentTargets.Find(target.Node)?.percent ?? 0;

    public void ApplyImpact(AIComponent target, float percent, float duration)
    {
        if (
            _currentTargets.Find(target.Node) is not { } slow
            && !_currentTargets.Add(target.enemyHealth, slow = new() { percent = percent }, StatusEffects.Slow)
        )
            return;
        slow.duration = duration;
        if (percent < slow.percent)
            return;
        slow.percent = percent;
        target.UpdatePace();
    }

    protected override void OnFrame() => _currentTargets.TickAll(static slow => (slow.duration -= Clock.Delta) > 0);

    private sealed class SlowTarget : StatusRecord
    {
        public float duration,
            percent;
    }

    // Nothing in the game calls what follows.

    public bool IsSlowing(AIComponent target) => _currentTargets.Has(target.Node);

    public float GetSlowSpeed(AIComponent target, float percent) => target.SlowedSpeed(percent);
}
