/*
 * Adds a damage modifier to each tagged Health that enters the collider, by observing its tweak
 * event until it leaves or this component is destroyed.
 */
namespace kwb;

/// <summary>Units that touch this node's collider take more damage.</summary>
public sealed class DamageBoostInRange : Component
{
    /// <summary>The extra share.</summary>
    public float damageBoost;
    public string hitTag = GAME_TAGE.Enemy;

    private readonly List<Health> _targetsInRange = [];
    private MultValueModifier? boost;

    protected override void OnTriggerEnter(Collider other)
    {
        // A Health already listed is skipped, so a second collider of the same unit does not bind
        // the handler twice.
        if (!other.Node.Tag.Contains(hitTag) || !other.TryGet(out Health? health) || _targetsInRange.Contains(health))
            return;
        _targetsInRange.Add(health);
        this.AddObserver(OnTweakDamage, Health.TweakDamageEvent, health);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.TryGet(out Health? health) && _targetsInRange.Remove(health))
            Release(health);
    }

    /// <summary>
    /// Release leaves the list alone, since ForEach throws if its list changes meanwhile.
    /// </summary>
    protected override void OnDestroy() => _targetsInRange.ForEach(Release);

    private void Release(Health health) => this.RemoveObserver(OnTweakDamage, Health.TweakDamageEvent, health);

    /// <summary>
    /// The modifier is made once and shared by all targets, so damageBoost counts as it stands at
    /// the first hit: 0.25 gives a factor of 1.25.
    /// </summary>
    private void OnTweakDamage(object? sender, object? modifiers) =>
        ((List<ValueModifier>)modifiers!).Add(boost ??= new(0, 1 + damageBoost));
}
