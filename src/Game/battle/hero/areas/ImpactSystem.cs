namespace kwb;

/// <summary>Keeps at most one <see cref="ImpactEffect"/> of each type per enemy. An effect ticks while it is shown.</summary>
public class ImpactSystem : Component
{
    private const int InitialPoolSize = 30;

    private readonly Dictionary<(AIComponent, ImpactType), ImpactEffect> activeEffects = [];
    private readonly Stack<ImpactEffect> effectPool = [];

    public static ImpactSystem Instance => Scene.Sole<ImpactSystem>()!;

    /// <param name="callback">Gets the unit's effect of that type, and whether it was there already and so left as it was.</param>
    public void ApplyEffect(
        AIComponent target,
        float duration,
        float power,
        ImpactType type,
        Action<bool, ImpactEffect> callback,
        Node? visual = null,
        Action<AIComponent, float>? onTick = null,
        Action<AIComponent>? onEnd = null
    )
    {
        if (activeEffects.TryGetValue((target, type), out var effect))
        {
            callback(true, effect);
            return;
        }
        effect = Get();
        effect.Initialize(target, duration, power, type, visual, onTick, onEnd);
        Register(effect);
        callback(false, effect);
    }

    public void Register(ImpactEffect effect) => activeEffects[(effect.Target!, effect.Type)] = effect;

    public void Unregister(ImpactEffect effect)
    {
        if (effect.Target is null)
            return;
        activeEffects.Remove((effect.Target, effect.Type));
        ReturnToPool(effect);
    }

    public ImpactEffect Get()
    {
        var effect = effectPool.TryPop(out var idle) ? idle : NewEffect();
        effect.Node.Show();
        return effect;
    }

    public void ReturnToPool(ImpactEffect effect)
    {
        effect.Cleanup();
        effect.Node.Hide();
        effectPool.Push(effect);
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < InitialPoolSize; i++)
            effectPool.Push(NewEffect());
    }

    private ImpactEffect NewEffect() =>
        Node.AddChild(new Node(nameof(ImpactEffect)) { ActiveSelf = false }).Add<ImpactEffect>();
}
