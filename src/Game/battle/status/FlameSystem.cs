namespace kwb;

/// <summary>Sets units of either side on fire: one hit at once, then one a second while it is night. Who dies of it is nobody's kill.</summary>
public class FlameSystem : SlowUpdateMono
{
    private const float VisualScale = 1.5f;
    private static readonly Vector2 VisualOffset = new(0, -0.15f);

    private readonly Stack<FlameInstance> flameInstancePool = new(40);
    private readonly StatusRoster<FlameInstance> burning;

    public FlameSystem() => burning = new(CleanupFlame);

    public static FlameSystem SharedInstance => Scene.Sole<FlameSystem>()!;

    /// <param name="reset">A target that burns already takes the new damage and duration.</param>
    /// <param name="color">Of the first hit; clear means red.</param>
    public void Flame(Health target, float damage, float duration, Action? onFinish, bool reset, Color color)
    {
        if (TryFindAndReset(target, damage, duration, reset))
            return;
        var flame = flameInstancePool.TryPop(out var idle) ? idle : new();
        (flame.damage, flame.remainingTime, flame.onFinish) = (damage, duration, onFinish);
        if (burning.Add(target, flame, StatusEffects.Flame, VisualOffset, VisualScale))
            target.Hurt(-damage, color == Color.Clear ? Color.Red : color);
    }

    /// <summary>Whether the target burns already.</summary>
    public bool TryFindAndReset(Health target, float damage, float duration, bool reset)
    {
        if (burning.Find(target.Node) is not { } flame)
            return false;
        if (reset)
            (flame.damage, flame.remainingTime) = (damage, duration);
        return true;
    }

    /// <summary>Puts every fire out, so that none smoulders on into the next night.</summary>
    public void PutOutAll() => burning.TickAll(static _ => false);

    public override void OnUpdateNightMode() => burning.TickNextGroup(Tick);

    protected override void OnFirstFrame() => ObjectPooler.SharedInstance.Prepare(StatusEffects.Flame, 10);

    private static bool Tick(FlameInstance flame)
    {
        flame.remainingTime--;
        flame.health.Hurt(-flame.damage, Color.Red);
        return flame is { Holds: true, remainingTime: > 0 };
    }

    private void CleanupFlame(FlameInstance flame)
    {
        flame.onFinish?.Invoke();
        flame.onFinish = null;
        flameInstancePool.Push(flame);
    }

    private sealed class FlameInstance : StatusRecord
    {
        public float damage,
            remainingTime;
        public Action? onFinish;
    }
}
