namespace kwb;

/// <summary>The status that an impact leaves on an enemy.</summary>
public enum ImpactType
{
    Freeze,
    Stun,
    Burn,
    Slow,
    Poison,
}

/// <summary>One timed effect on one enemy, counted down by the night's slow tick.</summary>
public class ImpactEffect : SlowUpdateMono
{
    public float remainingTime;

    /// <summary>The value handed to the tick callback.</summary>
    public float power;

    private Node? visualEffect;
    private Action<AIComponent, float>? onTick;
    private Action<AIComponent>? onEnd;

    public AIComponent? Target { get; private set; }
    public ImpactType Type { get; private set; }

    public void Cleanup()
    {
        visualEffect?.Destroy();
        (visualEffect, Target, onTick, onEnd) = (null, null, null, null);
    }

    public override void OnUpdateNightMode()
    {
        if (Target is { Node.IsActive: true })
        {
            remainingTime -= SlowUpdateSystem.SlowUpdateTime;
            if (remainingTime > 0)
            {
                onTick?.Invoke(Target, power);
                return;
            }
            onEnd?.Invoke(Target);
        }
        ImpactSystem.Instance.Unregister(this);
    }

    // Nothing in the game calls what follows.

    public void Initialize(
        AIComponent target,
        float duration,
        float power,
        ImpactType type,
        Node? visual,
        Action<AIComponent, float>? onTick,
        Action<AIComponent>? onEnd
    )
    {
        (Target, Type, this.onTick, this.onEnd) = (target, type, onTick, onEnd);
        ResetEffect(duration, power);
        visualEffect = visual?.Copy(target.Node);
    }

    public void ResetEffect(float duration, float power) => (remainingTime, this.power) = (duration, power);
}
