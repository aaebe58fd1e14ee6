namespace kwb;

public partial class ImpactSystem
{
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

    public ImpactEffect Get()
    {
        var effect = effectPool.TryPop(out var idle) ? idle : NewEffect();
        effect.Node.Show();
        return effect;
    }
}
