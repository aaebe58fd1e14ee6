namespace kwb;

/// <summary>Knows whether the hero has gone unhurt. What the battle's set-up takes does not count.</summary>
public class HitlessDetector : Component
{
    public Health playerHealth = null!;

    public bool hitless { get; private set; } = true;

    protected override void OnFirstFrame() =>
        this.StartDelayMethod(0.01f, () => playerHealth.onHurt.Add(() => hitless = false));
}
