namespace kwb;

/// <summary>Takes a share of an enemy's speed away for a while. A weaker slow only prolongs a stronger one.</summary>
public class SlowSystem : Component
{
    private readonly StatusRoster<SlowTarget> _currentTargets = new(static slow => slow.target.SlowBy(0));

    public static SlowSystem SharedInstance => Scene.Sole<SlowSystem>()!;

    public bool IsSlowing(AIComponent target) => _currentTargets.Has(target.Node);

    public float GetSlowSpeed(AIComponent target, float percent) => target.SlowedSpeed(percent);

    public void ApplyImpact(AIComponent target, float percent, float duration)
    {
        if (
            _currentTargets.Find(target.Node) is not { } slow
            && !_currentTargets.Add(target.enemyHealth, slow = new() { percent = percent }, StatusEffects.Slow)
        )
            return;
        slow.duration = duration;
        if (percent >= slow.percent)
            target.SlowBy(slow.percent = percent);
    }

    protected override void OnFrame() => _currentTargets.TickAll(static slow => (slow.duration -= Clock.Delta) > 0);

    private sealed class SlowTarget : StatusRecord
    {
        public float duration,
            percent;
    }
}
